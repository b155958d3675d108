/*
 * Offers to delete the account, behind a dialog that asks for the password. The dialog refuses an
 * empty password itself and otherwise passes it to `deleteAccount`, which makes the call. A
 * success is told to the session by `deleteAccount`, so that it doesn't depend on the dialog still
 * being there; a refusal is the dialog's to show.
 */
import { useState } from "react";
import { whereAsked } from "../../foundation/answers/lateAnswers";
import { answerOf, session } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { FormDialog } from "../../foundation/dialogs/FormDialog";
import { Row } from "../../foundation/rows/Row";
import { Card } from "../../foundation/rows/Section";
import { PasswordEntry } from "./form/PasswordEntry";
import { useEntries } from "./form/useEntries";

export function DeleteAccountCard() {
  const [asking, setAsking] = useState(false);
  return (
    <Card>
      <Row
        label="Delete account"
        about="Permanently removes your profile, friends and messages. You’ll have 30 days to change your mind."
      >
        {() => (
          <Button small look="danger" onClick={() => setAsking(true)}>
            Delete account
          </Button>
        )}
      </Row>
      {asking && <DeleteAccountDialog onClose={() => setAsking(false)} />}
    </Card>
  );
}

/** The server may end the session before it answers. The person is owed the date all the same. */
async function deleteAccount(password: string) {
  // Taken before the call goes out, so that the session that asked is the one that hears the
  // outcome, even if it has ended by then.
  const asker = session();
  const call = nimbro.account.delete(password);
  // Two readings of one call: the dialog gets what answerOf makes of it, which may be nothing,
  // while the plain answer is awaited here for the date.
  const counted = answerOf(call);
  const answer = await call;
  if (answer.ok) {
    const { deleteAfter } = answer.data;
    // A success without a date is passed on as an expired session, since there is no day to tell.
    if (deleteAfter) asker?.onAccountDeleted(deleteAfter);
    else asker?.onSessionExpired();
  }
  return counted;
}

const BLANK = { password: "" };

/** Closing it stops no request that is out. */
function DeleteAccountDialog({ onClose }: { onClose: () => void }) {
  const { form, fields, bind, focusOn, ...entries } = useEntries(BLANK);
  const [busy, run] = useBusy();

  function submit() {
    if (!fields.password) return entries.objectTo("password", "Enter your password.");
    void run(async (isWanted) => {
      entries.clearFaults();
      const [answer, isHere] = await whereAsked(deleteAccount(fields.password));
      // After a success nothing is left to do here, and a refusal that is no longer wanted is
      // dropped without a word.
      if (!answer || answer.ok || !isWanted()) return;
      entries.refuse(answer, ["password"], "password");
      // The fault stays on show while the field is emptied. Submitting again without typing then
      // stops at the check for an empty password and sends nothing.
      entries.forget(fields);
      if (isHere) focusOn("password");
    });
  }

  return (
    <FormDialog
      danger
      form={form}
      title="Delete your account?"
      about={
        <>
          <p>
            You’ll be signed out everywhere and your account will be hidden right away. After 30
            days, your profile, photo, friends and direct messages (for both people in each chat)
            are removed for good.
          </p>
          <p>Changed your mind? Log in again within 30 days to restore everything.</p>
        </>
      }
      words={{ send: "Delete account", sending: "Deleting…" }}
      busy={busy}
      onSubmit={submit}
      onClose={onClose}
    >
      <PasswordEntry label="Enter your password to confirm" data-autofocus {...bind("password")} />
    </FormDialog>
  );
}
