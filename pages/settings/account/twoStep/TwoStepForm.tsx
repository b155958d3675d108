/*
 * Asks for what one two-step change needs and hands each submit to useTwoStepForm, whose sentTo
 * decides the step. While it is null the password is asked for, along with a number in the phone
 * flow. The on and phone flows then learn where the code went and move on to the code field, while
 * the others end with the password. The form's key changes with the step, so the second step
 * mounts as a new form.
 */
import { useId } from "react";
import { Field } from "../../../foundation/controls/Field";
import { Note } from "../../../foundation/controls/Note";
import { DialogForm } from "../../../foundation/dialogs/DialogForm";
import type { TwoStepFlow } from "../../basics/twoStepFlow";
import { PasswordEntry } from "../form/PasswordEntry";
import styles from "./TwoStepForm.module.css";
import { useCodeAddress } from "./twoStep";
import { useTwoStepForm } from "./useTwoStepForm";

const PHONE_MAX = 40;
/**
 * Longer than the six digits, so that a code typed with spaces still fits: "123 4567" is 8
 * characters, and the hook cleans it before it checks the length.
 */
const CODE_FIELD_MAX = 12;

const SUBMIT: Record<TwoStepFlow, string> = {
  on: "Send the code",
  phone: "Send the code",
  off: "Turn off",
  "remove-phone": "Remove",
  backup: "Get new codes",
};

const ENDS_SOMETHING: readonly TwoStepFlow[] = ["off", "remove-phone"];

interface Props {
  flow: TwoStepFlow;
  onClose: () => void;
}

/** Takes the password, and then the code where one is sent. */
export function TwoStepForm({ flow, onClose }: Props) {
  const aboutId = useId();
  const { fields, type, sentTo, problem, busy, submit, field } = useTwoStepForm(flow);
  // Just one of the two fields is mounted at a time, so both can share the ref that the hook
  // focuses after a refusal. The code field mounts anew, so autoFocus works for it too.
  const shared = { ref: field, "aria-describedby": aboutId, autoFocus: true };
  const sent = (
    <>
      We sent a 6-digit code to <strong>{sentTo}</strong>. It works for 10 minutes.
    </>
  );
  return (
    <DialogForm
      // The second half of a double click on the first step's button is not for the next one's.
      key={sentTo === null ? "password" : "code"}
      aboutId={aboutId}
      about={<p>{sentTo === null ? <Lead flow={flow} /> : sent}</p>}
      words={{ send: sentTo === null ? SUBMIT[flow] : "Confirm", sending: "One moment…" }}
      danger={ENDS_SOMETHING.includes(flow)}
      busy={busy}
      onSubmit={submit}
      onClose={onClose}
    >
      {sentTo === null && flow === "phone" && (
        <Field
          type="tel"
          label="Mobile number"
          placeholder="(502) 555-0123"
          maxLength={PHONE_MAX}
          autoComplete="tel"
          value={fields.phone}
          onChange={(phone) => type({ phone })}
        />
      )}
      {sentTo === null ? (
        <PasswordEntry
          {...shared}
          label="Enter your password to continue"
          value={fields.password}
          onChange={(password) => type({ password })}
        />
      ) : (
        <Field
          {...shared}
          label="Code"
          className={styles.digits}
          placeholder="123456"
          inputMode="numeric"
          autoComplete="one-time-code"
          maxLength={CODE_FIELD_MAX}
          spellCheck={false}
          value={fields.code}
          onChange={(code) => type({ code })}
        />
      )}
      {problem && <Note text={problem} />}
    </DialogForm>
  );
}

/**
 * The address is read before the switch, though a single flow shows it, because a hook has to run
 * in every render.
 */
function Lead({ flow }: { flow: TwoStepFlow }) {
  const email = useCodeAddress();
  switch (flow) {
    case "on":
      return (
        <>
          After your password, Nimbro will ask for a 6-digit code we send to{" "}
          <strong>{email}</strong>. First, let's check that email gets it.
        </>
      );
    case "phone":
      return "Codes will come by text first, with email as a backup. Standard rates apply.";
    case "off":
      return "Signing in will only need your password again, and your backup codes stop working.";
    case "remove-phone":
      return "Codes will only come by email.";
    case "backup":
      return "Your old backup codes stop working once you get new ones.";
  }
}
