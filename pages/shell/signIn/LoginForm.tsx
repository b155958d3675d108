import { Button, LinkButton } from "../../foundation/controls/Button";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { PasswordField } from "../../foundation/controls/Field";
import { QrCodeIcon } from "../icons";
import { AuthFooter, AuthForm } from "./AuthLayout";
import { IdentifierField } from "./IdentifierField";
import styles from "./LoginForm.module.css";
import { ErrorBox, ErrorRoom, errorMarks, Note, RestoreOffer } from "./messages";
import type { Login } from "./useLogin";

const ERROR_ID = "login-error";

interface Props {
  login: Login;
  notice?: string;
  onCreateAccount: () => void;
}

export function LoginForm({ login, notice, onCreateAccount }: Props) {
  const { fields, change, error, restoreBy, locked } = login;
  const marks = errorMarks(ERROR_ID, error);
  return (
    <AuthForm
      heading="Welcome back!"
      lead="We knew you couldn't stay away."
      onSubmit={login.submit}
    >
      {notice && !restoreBy && <Note>{notice}</Note>}
      {restoreBy && (
        <RestoreOffer
          restoreBy={restoreBy}
          locked={locked}
          onRestore={() => login.attempt(true)}
          onCancel={login.cancelRestore}
        />
      )}
      <IdentifierField
        ref={login.identifierField}
        value={fields.identifier}
        onChange={(identifier) => change({ identifier })}
        {...marks}
      />
      <div className={styles.password}>
        <PasswordField
          ref={login.passwordField}
          label="Password"
          autoComplete="current-password"
          value={fields.password}
          onChange={(password) => change({ password })}
          {...marks}
        />
        <LinkButton onClick={login.openForgot}>Forgot password?</LinkButton>
      </div>
      <Checkbox checked={fields.keepSignedIn} onChange={(keepSignedIn) => change({ keepSignedIn })}>
        Keep me signed in
      </Checkbox>
      <ErrorRoom>{error && <ErrorBox id={ERROR_ID} message={error} />}</ErrorRoom>
      <div className={styles.buttons}>
        <Button type="submit" disabled={locked} aria-busy={login.submitting}>
          Log in
        </Button>
        <Button look="quiet" disabled={locked} onClick={login.openQr}>
          <QrCodeIcon />
          Sign in with your phone
        </Button>
      </div>
      <AuthFooter>
        New here? <LinkButton onClick={onCreateAccount}>Create an account</LinkButton>
      </AuthFooter>
    </AuthForm>
  );
}
