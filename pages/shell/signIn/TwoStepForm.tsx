import { Button, LinkButton } from "../../foundation/controls/Button";
import { Field } from "../../foundation/controls/Field";
import { methodWord, TWO_STEP_CODE_LENGTH } from "../../people/basics/account/twoStep";
import { AuthFooter, AuthForm } from "./AuthLayout";
import { ErrorLine, Note } from "./messages";
import styles from "./TwoStepForm.module.css";
import { type TwoStepProps, useTwoStep } from "./useTwoStep";

const FIELD_MAX = 12;

/** Takes the code that the server sent, or a backup code. */
export function TwoStepForm(props: TwoStepProps) {
  const form = useTwoStep(props);
  const { challenge, typed, backup, error, note, busy } = form;
  const inbox = challenge.method === "sms" ? "texts" : "email";
  const lead = backup ? (
    "Enter one of the backup codes you saved when you turned on two-step sign-in."
  ) : (
    <>
      We sent a {TWO_STEP_CODE_LENGTH}-digit code to <strong>{challenge.sentTo}</strong>. It works
      for 10 minutes.
    </>
  );

  return (
    <AuthForm
      heading={backup ? "Use a backup code" : `Check your ${inbox}`}
      lead={lead}
      onSubmit={() => form.submit(typed)}
    >
      {note && <div className={styles.note}>{!error && <Note>{note}</Note>}</div>}
      <div className={styles.code}>
        <Field
          ref={form.field}
          label={backup ? "Backup code" : "Code"}
          className={backup ? styles.backup : styles.digits}
          placeholder={backup ? "abcd-2345" : "123456"}
          inputMode={backup ? "text" : "numeric"}
          maxLength={FIELD_MAX}
          autoComplete="one-time-code"
          autoFocus
          spellCheck={false}
          aria-invalid={error !== ""}
          value={typed}
          onChange={form.type}
        />
        {error && <ErrorLine message={error} />}
      </div>
      <Button type="submit" disabled={busy || typed.trim() === ""} aria-busy={busy}>
        {busy ? "Checking…" : "Sign in"}
      </Button>
      <div className={styles.links}>
        {!backup && <ResendLinks {...form} />}
        <LinkButton onClick={form.switchMode}>
          {backup ? "Use a code we send you" : "Use a backup code"}
        </LinkButton>
      </div>
      <AuthFooter>
        <LinkButton onClick={() => props.onBack()}>Back</LinkButton>
      </AuthFooter>
    </AuthForm>
  );
}

function ResendLinks({ challenge, busy, secondsLeft, resend }: ReturnType<typeof useTwoStep>) {
  return (
    <>
      <LinkButton disabled={busy || secondsLeft > 0} onClick={() => resend()}>
        {secondsLeft > 0 ? `Send a new code (${secondsLeft}s)` : "Send a new code"}
      </LinkButton>
      {challenge.alternatives?.map((method) => (
        <LinkButton key={method} disabled={busy} onClick={() => resend(method)}>
          {method === "sms" ? "Text it instead" : `Send it by ${methodWord(method)} instead`}
        </LinkButton>
      ))}
    </>
  );
}
