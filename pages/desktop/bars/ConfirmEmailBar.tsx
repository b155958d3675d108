import { useState } from "react";
import { answerOf } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { MailIcon } from "../../foundation/icons/forms";
import {
  refreshAccountDetails,
  useAccountDetails,
} from "../../people/basics/account/accountDetails";
import { AwayButton, NoticeBar } from "./NoticeBar";
import { isSnoozed, snooze } from "./snooze";

const SNOOZE_DAYS = 3;

const snoozeKey = (userId: string) => `nimbro.confirmEmailSnoozed.${userId}`;

interface AskProps {
  email: string;
  onChangeEmail?: () => void;
  onLater: () => void;
}

function AskToConfirm({ email, onChangeEmail, onLater }: AskProps) {
  const [sent, setSent] = useState(false);
  const [problem, setProblem] = useState("");
  const [busy, run] = useBusy();

  const resend = () =>
    run(async (isWanted) => {
      setProblem("");
      const answer = await answerOf(nimbro.account.resendVerification());
      if (!answer || !isWanted()) return;
      if (answer.ok) setSent(true);
      // It has been confirmed meanwhile.
      else if (answer.error === "conflict") await refreshAccountDetails();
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
  const details = useAccountDetails();
  // A server that says nothing of it asks for nothing.
  if (details?.emailVerified !== false || snoozed) return null;

  function putOff(): void {
    setSnoozed(true);
    snooze(key, SNOOZE_DAYS);
  }

  // What went out to one address says nothing about the next.
  return (
    <AskToConfirm
      key={details.email}
      email={details.email}
      onChangeEmail={onChangeEmail}
      onLater={putOff}
    />
  );
}
