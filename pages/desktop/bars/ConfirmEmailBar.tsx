import { useState } from "react";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { MailIcon } from "../../foundation/icons/forms";
import { answerOf } from "../../foundation/session";
import { useBusy } from "../../foundation/useBusy";
import { AwayButton, NoticeBar } from "./NoticeBar";
import { isSnoozed, snooze } from "./snooze";
import { useUnconfirmedEmail } from "./useUnconfirmedEmail";

const SNOOZE_DAYS = 3;

const snoozeKey = (userId: string) => `nimbro.confirmEmailSnoozed.${userId}`;

interface AskProps {
  email: string;
  /** Somebody may have confirmed it meanwhile. */
  checkAgain: () => Promise<void>;
  onChangeEmail?: () => void;
  onLater: () => void;
}

function AskToConfirm({ email, checkAgain, onChangeEmail, onLater }: AskProps) {
  const [sent, setSent] = useState(false);
  const [problem, setProblem] = useState("");
  const [busy, run] = useBusy();

  const resend = () =>
    run(async (isWanted) => {
      setProblem("");
      const answer = await answerOf(nimbro.account.resendVerification());
      if (!answer || !isWanted()) return;
      if (answer.ok) setSent(true);
      else if (answer.error === "conflict") await checkAgain();
      else setProblem(answer.message);
    });

  return (
    <NoticeBar
      icon={<MailIcon size={18} />}
      buttons={
        <>
          {!sent && (
            <Button small look="quiet" disabled={busy} aria-busy={busy} onClick={resend}>
              {busy ? "Sending…" : "Resend link"}
            </Button>
          )}
          {onChangeEmail && (
            <Button small look="quiet" onClick={onChangeEmail}>
              Change email
            </Button>
          )}
          <AwayButton onClick={onLater}>Later</AwayButton>
        </>
      }
    >
      {problem ? (
        <EmojiText text={problem} />
      ) : sent ? (
        <>
          Sent! Check <strong>{email}</strong> for the link.
        </>
      ) : (
        <>
          Confirm your email <small>({email})</small> so you can always get back into your account.
        </>
      )}
    </NoticeBar>
  );
}

interface Props {
  userId: string;
  onChangeEmail?: () => void;
}

/** Shows while my e-mail address is not confirmed. */
export function ConfirmEmailBar({ userId, onChangeEmail }: Props) {
  const key = snoozeKey(userId);
  const [snoozed, setSnoozed] = useState(() => isSnoozed(key));
  const [email, checkAgain] = useUnconfirmedEmail();
  if (email === null || snoozed) return null;

  function putOff(): void {
    setSnoozed(true);
    snooze(key, SNOOZE_DAYS);
  }

  // What went out to one address says nothing about the next.
  return (
    <AskToConfirm
      key={email}
      email={email}
      checkAgain={checkAgain}
      onChangeEmail={onChangeEmail}
      onLater={putOff}
    />
  );
}
