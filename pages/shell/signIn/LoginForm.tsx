import { Button } from "../../foundation/controls/Button";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { Field, PasswordField } from "../../foundation/controls/Field";
import { AuthForm } from "./AuthLayout";
import { ErrorBox, ErrorRoom, Note, RestoreOffer } from "./messages";
import type { Login } from "./useLogin";

const ERROR_ID = "login-error";

export function LoginForm({ login, notice }: { login: Login; notice?: string }) {
  const { fields, change, error, restoreBy, locked } = login;
  const marks = error ? { "aria-invalid": true, "aria-describedby": ERROR_ID } : {};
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
      <Field
        ref={login.identifierField}
        label="Username or email"
        placeholder="yourname"
        autoComplete="username"
        autoFocus
        spellCheck={false}
        value={fields.identifier}
        onChange={(identifier) => change({ identifier })}
        {...marks}
      />
      <PasswordField
        ref={login.passwordField}
        label="Password"
        autoComplete="current-password"
        value={fields.password}
        onChange={(password) => change({ password })}
        {...marks}
      />
      <Checkbox checked={fields.keepSignedIn} onChange={(keepSignedIn) => change({ keepSignedIn })}>
        Keep me signed in
      </Checkbox>
      <ErrorRoom>{error && <ErrorBox id={ERROR_ID} message={error} />}</ErrorRoom>
      <Button type="submit" disabled={locked} aria-busy={login.submitting}>
        Log in
      </Button>
    </AuthForm>
  );
}
