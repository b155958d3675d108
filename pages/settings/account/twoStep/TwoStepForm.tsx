import { useId } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Field, PasswordField } from "../../../foundation/controls/Field";
import { Note } from "../../../foundation/controls/Note";
import { DialogActions } from "../../../foundation/dialogs/Dialog";
import type { TwoStepFlow } from "../../basics/twoStepFlow";
import styles from "./TwoStepForm.module.css";
import { useCodeAddress } from "./twoStep";
import { useTwoStepForm } from "./useTwoStepForm";

const PASSWORD_MAX = 128;
const PHONE_MAX = 40;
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
  const leadId = useId();
  const { fields, type, sentTo, problem, busy, submit, field } = useTwoStepForm(flow);
  const label = sentTo === null ? SUBMIT[flow] : "Confirm";
  return (
    <form
      className={styles.form}
      onSubmit={(event) => {
        event.preventDefault();
        submit();
      }}
    >
      {sentTo === null ? (
        <>
          <p id={leadId} className={styles.lead}>
            <Lead flow={flow} />
          </p>
          {flow === "phone" && (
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
          <PasswordField
            ref={field}
            label="Enter your password to continue"
            aria-describedby={leadId}
            maxLength={PASSWORD_MAX}
            autoComplete="current-password"
            autoFocus
            value={fields.password}
            onChange={(password) => type({ password })}
          />
        </>
      ) : (
        <>
          <p id={leadId} className={styles.lead}>
            We sent a 6-digit code to <strong>{sentTo}</strong>. It works for 10 minutes.
          </p>
          <Field
            ref={field}
            label="Code"
            aria-describedby={leadId}
            className={styles.digits}
            placeholder="123456"
            inputMode="numeric"
            autoComplete="one-time-code"
            maxLength={CODE_FIELD_MAX}
            autoFocus
            spellCheck={false}
            value={fields.code}
            onChange={(code) => type({ code })}
          />
        </>
      )}
      {problem && <Note text={problem} />}
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button
          type="submit"
          look={ENDS_SOMETHING.includes(flow) ? "danger" : "glow"}
          disabled={busy}
          aria-busy={busy}
        >
          {busy ? "One moment…" : label}
        </Button>
      </DialogActions>
    </form>
  );
}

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
