import { useRef, useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button, LinkButton } from "../../foundation/controls/Button";
import { AuthFooter, AuthForm } from "./AuthLayout";
import { failedCall } from "./failedCall";
import { IdentifierField } from "./IdentifierField";
import { ErrorBox, ErrorRoom, errorMarks, Note } from "./messages";

const ERROR_ID = "forgot-error";
const IDENTIFIER_MAX = 254;

interface Props {
  startText: string;
  /** Takes the name back to the sign-in form. */
  onBack: (identifier: string) => void;
}

/** Asks for a mail with a link. The new password is chosen behind that link, not in the app. */
export function ForgotPasswordForm({ startText, onBack }: Props) {
  const [typed, setTyped] = useState(startText);
  const [error, setError] = useState<string>();
  const [sentTo, setSentTo] = useState<string>();
  const [sending, run] = useBusy();
  const field = useRef<HTMLInputElement>(null);
  const identifier = typed.trim();

  function fail(message: string) {
    setError(message);
    field.current?.focus();
  }

  async function send() {
    if (identifier === "") return fail("Enter your username or email.");
    setError(undefined);
    const result = await nimbro.auth.forgotPassword(identifier).catch(failedCall);
    if (result.ok) setSentTo(identifier);
    else fail(result.message);
  }

  if (sentTo) {
    return (
      <LinkSent to={sentTo} onBack={() => onBack(sentTo)} onAgain={() => setSentTo(undefined)} />
    );
  }
  return (
    <AuthForm
      heading="Forgot your password?"
      lead="It happens. We'll email you a link to choose a new one."
      onSubmit={() => run(send)}
    >
      <IdentifierField
        ref={field}
        maxLength={IDENTIFIER_MAX}
        value={typed}
        onChange={(text) => {
          setTyped(text);
          setError(undefined);
        }}
        {...errorMarks(ERROR_ID, error)}
      />
      <ErrorRoom>{error && <ErrorBox id={ERROR_ID} message={error} />}</ErrorRoom>
      <Button type="submit" disabled={sending} aria-busy={sending}>
        {sending ? "Sending…" : "Email me a link"}
      </Button>
      <AuthFooter>
        Remembered it? <LinkButton onClick={() => onBack(identifier)}>Back to log in</LinkButton>
      </AuthFooter>
    </AuthForm>
  );
}

/** The same words whether or not there is such an account. */
function LinkSent({
  to,
  onBack,
  onAgain,
}: {
  to: string;
  onBack: () => void;
  onAgain: () => void;
}) {
  const lead = (
    <>
      If <strong>{to}</strong> belongs to a Nimbro account, we've emailed it a link to choose a new
      password.
    </>
  );
  return (
    <AuthForm heading="Check your email" lead={lead}>
      <Note>
        The link works for 1 hour. Nothing there in a few minutes? Check your spam folder, or try
        again.
      </Note>
      <Button autoFocus onClick={onBack}>
        Back to log in
      </Button>
      <AuthFooter>
        Didn't get it? <LinkButton onClick={onAgain}>Send another link</LinkButton>
      </AuthFooter>
    </AuthForm>
  );
}
