import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { Field } from "../../../foundation/controls/Field";
import { Hinted } from "../../../foundation/controls/Hint";
import { Note } from "../../../foundation/controls/Note";
import { FormDialog } from "../../../foundation/dialogs/FormDialog";
import { changePendingEmail } from "../../../people/basics/account/accountDetails";
import { isEmailAddress } from "../../../people/basics/account/emailAddress";
import { PasswordEntry } from "../form/PasswordEntry";
import { useEntries } from "../form/useEntries";

const ADDRESS_MAX = 254;
const BLANK = { newEmail: "", password: "" };

interface Props {
  current: string;
  /** The link is on its way to that address. Also comes after the dialog was closed. */
  onSent: (address: string) => void;
  onClose: () => void;
}

export function ChangeEmailDialog({ current, onSent, onClose }: Props) {
  const { form, fields, fault, bind, focusOn, ...entries } = useEntries(BLANK);
  const [busy, run] = useBusy();
  const { error, ...address } = bind("newEmail");

  function submit() {
    const newEmail = fields.newEmail.trim();
    if (!isEmailAddress(newEmail)) {
      return entries.objectTo("newEmail", "Enter a valid email address.");
    }
    if (newEmail.toLowerCase() === current.toLowerCase()) {
      return entries.objectTo("newEmail", "That’s already your email.");
    }
    if (!fields.password) return entries.objectTo("password", "Enter your password.");
    void run((isWanted) => send(newEmail, isWanted));
  }

  async function send(newEmail: string, isWanted: () => boolean): Promise<void> {
    entries.clearFaults();
    const { password } = fields;
    const [answer, isHere] = await whereAsked(
      changePendingEmail(
        () => nimbro.account.changeEmail(newEmail, password),
        ({ pendingEmail }) => pendingEmail ?? newEmail,
      ),
    );
    if (answer?.ok) onSent(answer.data.pendingEmail ?? newEmail);
    if (!answer || !isWanted()) return;
    if (answer.ok) return onClose();
    const named = entries.refuse(answer, ["password", "newEmail"], "form");
    if (named === "password") entries.forget({ password });
    if (named && isHere) focusOn(named);
  }

  return (
    <FormDialog
      form={form}
      title="Change your email"
      about={
        <p>
          We’ll email a link to the new address. Your email changes once you click it. Until then,{" "}
          <strong>{current}</strong> keeps working.
        </p>
      }
      words={{ send: "Send confirm link", sending: "Sending…" }}
      busy={busy}
      isWritten={fields.newEmail !== ""}
      onSubmit={submit}
      onClose={onClose}
    >
      <Hinted aloud error={error}>
        {(marks) => (
          <Field
            label="New email"
            type="email"
            autoComplete="email"
            spellCheck={false}
            maxLength={ADDRESS_MAX}
            data-autofocus
            {...address}
            {...marks}
          />
        )}
      </Hinted>
      <PasswordEntry label="Your password" {...bind("password")} />
      {fault && <Note text={fault} />}
    </FormDialog>
  );
}
