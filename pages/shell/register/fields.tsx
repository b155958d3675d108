// The fields of the registration form, from the top down.
import { useId } from "react";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { Field, PasswordField } from "../../foundation/controls/Field";
import { Hint, Hinted } from "../../foundation/controls/Hint";
import { CheckIcon } from "../../foundation/icons/forms";
import { PRIVACY_URL, TERMS_URL } from "../../foundation/site";
import { StrengthMeter } from "../../people/basics/account/StrengthMeter";
import styles from "./fields.module.css";
import { PasswordRules } from "./PasswordRules";
import type { UsernameStatus } from "./useUsernameStatus";

/** A control that is tied to an entry of the form. */
export interface Bound<Value = string> {
  name: string;
  value: Value;
  /**
   * Each field takes it out before spreading the rest, so it never lands on the control itself.
   */
  error?: string;
  /**
   * Gets the bare value, not a DOM event.
   */
  onChange: (value: Value) => void;
}

/**
 * autoFocus acts when the field mounts: one that appears along with an error takes the focus, one
 * that is there without an error leaves it to the email field.
 */
export function InviteCodeField({ error, ...field }: Bound) {
  return (
    <Hinted
      error={error}
      help="Nimbro is invite only for now. Ask the person who invited you for a code."
    >
      {(marks) => (
        <Field
          label="Invite code"
          className={styles.inviteCode}
          placeholder="GLOW-XXXX"
          autoComplete="off"
          // It may appear only after the server has asked for it.
          autoFocus={!!error}
          spellCheck={false}
          maxLength={20}
          {...field}
          {...marks}
        />
      )}
    </Hinted>
  );
}

/**
 * Without help text there is no hint line until an error comes, and no aria-describedby either.
 */
export function EmailField({ error, ...field }: Bound) {
  return (
    <Hinted error={error}>
      {(marks) => (
        <Field
          label="Email address"
          type="email"
          placeholder="you@example.com"
          autoComplete="email"
          autoFocus
          spellCheck={false}
          {...field}
          {...marks}
        />
      )}
    </Hinted>
  );
}

const STATUS_WORDS = {
  idle: "",
  checking: "Checking…",
  available: "Available",
  unavailable: "Not available",
};

export function UsernameField({ error, status, ...field }: Bound & { status: UsernameStatus }) {
  // The status words change inside a live region that stays mounted even when idle, so a screen
  // reader can announce each new one.
  const around = (
    <>
      <span className={styles.at} aria-hidden="true">
        @
      </span>
      <span className={styles.status} data-kind={status.kind} aria-live="polite">
        {status.kind === "available" && <CheckIcon size={15} />}
        {STATUS_WORDS[status.kind]}
      </span>
    </>
  );
  // The form's own error wins over the reason that comes with the status. Either one marks the
  // field as invalid, so that can happen before the form is sent.
  return (
    <Hinted error={error ?? status.reason} help="Your unique handle. Friends use it to find you.">
      {(marks) => (
        <Field
          label="Username"
          autoComplete="username"
          spellCheck={false}
          maxLength={20}
          trailing={around}
          {...field}
          {...marks}
        />
      )}
    </Hinted>
  );
}

/**
 * Builds by hand what Hinted does elsewhere, because the input has two descriptions: the rules,
 * which are always there, and the error, which is named first when there is one.
 */
export function NewPasswordField({ error, ...field }: Bound) {
  // hintId is named only along with an error, since Hint draws nothing without one.
  const [rulesId, hintId] = [useId(), useId()];
  return (
    <div className={styles.hinted}>
      <PasswordField
        label="Password"
        autoComplete="new-password"
        maxLength={128}
        aria-invalid={!!error}
        aria-describedby={error ? `${hintId} ${rulesId}` : rulesId}
        {...field}
      />
      <StrengthMeter password={field.value} />
      <PasswordRules id={rulesId} password={field.value} />
      <Hint id={hintId} error={error} />
    </div>
  );
}

/**
 * The entry's value is a boolean and becomes checked; name and onChange pass through as they are.
 */
export function TermsBox({ value, error, ...box }: Bound<boolean>) {
  return (
    <Hinted error={error}>
      {(marks) => (
        <Checkbox checked={value} {...box} {...marks}>
          <span className={styles.terms}>
            I agree to the{" "}
            <a href={TERMS_URL} target="_blank" rel="noreferrer">
              Terms of Service
            </a>{" "}
            and{" "}
            <a href={PRIVACY_URL} target="_blank" rel="noreferrer">
              Privacy Policy
            </a>
          </span>
        </Checkbox>
      )}
    </Hinted>
  );
}
