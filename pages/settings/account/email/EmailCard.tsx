import { useRef, useState } from "react";
import type { AccountDetails } from "../../../../bridge/records/Account";
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { Tag } from "../../../foundation/controls/Badge";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { Note, type NoteProps } from "../../../foundation/controls/Note";
import { CheckIcon } from "../../../foundation/icons/forms";
import { Item } from "../../../foundation/rows/Item";
import { Card } from "../../../foundation/rows/Section";
import { showToast } from "../../../foundation/toast";
import {
  changePendingEmail,
  refreshAccountDetails,
} from "../../../people/basics/account/accountDetails";
import { ChangeEmailDialog } from "./ChangeEmailDialog";
import styles from "./EmailCard.module.css";

function aboutOf(verified: boolean | undefined): string {
  if (verified === undefined) return "Used to log in.";
  return verified
    ? "Used to log in and to reset your password."
    : "Click the link we emailed you, so you can always get back into your account.";
}

interface Props {
  /** Null until they are known. */
  details: AccountDetails | null;
  restricted: boolean;
}

/** The address that I sign in with: whether it is confirmed, and how to change it. */
export function EmailCard({ details, restricted }: Props) {
  const { email = "", emailVerified: verified, pendingEmail } = details ?? {};
  const [changing, setChanging] = useState(false);
  const [sending, runResend] = useBusy();
  const [cancelling, runCancel] = useBusy();
  const busy = sending || cancelling;
  const changeButton = useRef<HTMLButtonElement>(null);

  // What was said of one address, or while it was not confirmed, is no longer true of the next.
  const state = `${email}|${verified}`;
  const [note, setNote] = useState<(NoteProps & { state: string }) | null>(null);
  const tell = (text: string, ok: boolean) => setNote({ text, ok, state });
  const complain = (why: string, isHere: boolean) => (isHere ? tell(why, false) : showToast(why));

  const resend = () =>
    runResend(async (isWanted) => {
      const answer = await answerOf(nimbro.account.resendVerification());
      if (!answer) return;
      if (answer.ok) tell(`Sent! Check ${email || "your inbox"}.`, true);
      else if (answer.error === "conflict") void refreshAccountDetails();
      else complain(answer.message, isWanted());
    });

  const cancelChange = () =>
    runCancel(async (isWanted) => {
      const [answer, isHere] = await whereAsked(
        changePendingEmail(
          nimbro.account.cancelEmailChange,
          () => null,
          (why) => complain(why, isWanted()),
        ),
      );
      if (!answer) return;
      void refreshAccountDetails();
      if (!answer.ok || !isWanted()) return;
      tell("Email change cancelled.", true);
      // The button that was pressed goes with the change.
      if (isHere) changeButton.current?.focus();
    });

  function openChange(): void {
    setNote(null);
    setChanging(true);
  }

  function takeSent(address: string): void {
    tell(`Check ${address} for the confirm link.`, true);
    void refreshAccountDetails();
  }

  return (
    <Card>
      <Item
        name={email || "\u00a0"}
        tags={
          <>
            {verified === true && (
              <Tag tone="success" icon={<CheckIcon size={11} />}>
                Confirmed
              </Tag>
            )}
            {verified === false && <Tag tone="warning">Not confirmed</Tag>}
          </>
        }
        actions={
          verified !== undefined && (
            <>
              {!verified && (
                <Button
                  small
                  look="quiet"
                  disabled={busy}
                  aria-busy={sending}
                  // One link is enough for a double click.
                  onClick={({ detail }) => detail < 2 && resend()}
                >
                  Resend link
                </Button>
              )}
              {!restricted && (
                <Button ref={changeButton} small look="quiet" onClick={openChange}>
                  Change email
                </Button>
              )}
            </>
          )
        }
      >
        <p>{aboutOf(verified)}</p>
      </Item>
      {pendingEmail && (
        <p className={styles.pending}>
          <span role="status">
            Waiting for you to confirm <strong>{pendingEmail}</strong>. The link we sent there works
            for 24 hours.
          </span>
          <LinkButton disabled={busy} aria-busy={cancelling} onClick={cancelChange}>
            Cancel change
          </LinkButton>
        </p>
      )}
      {note?.state === state && (
        <div className={styles.note}>
          <Note {...note} />
        </div>
      )}
      {changing && (
        <ChangeEmailDialog current={email} onSent={takeSent} onClose={() => setChanging(false)} />
      )}
    </Card>
  );
}
