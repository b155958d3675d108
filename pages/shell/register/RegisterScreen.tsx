/*
 * Lays out the registration form and leaves its state to useRegistration, whose bind hands each
 * field its value, message and change handler. The mode decides what else appears: an invite code
 * field when sign-up is by invite, a note when it is closed. What concerns the form as a whole is
 * said just above the button.
 */
import { Button, LinkButton } from "../../foundation/controls/Button";
import { AuthFooter, AuthForm } from "../signIn/AuthLayout";
import { ErrorBox, ErrorRoom, Note } from "../signIn/messages";
import { BirthdayField } from "./BirthdayField";
import { DisplayNameField } from "./DisplayNameField";
import { EmailField, InviteCodeField, NewPasswordField, TermsBox, UsernameField } from "./fields";
import { InviterBanner } from "./InviterBanner";
import { type OnRegister, useRegistration } from "./useRegistration";

interface Props {
  onRegister: OnRegister;
  onLogin: () => void;
  /** The takeoff plays over the screen. */
  busy?: boolean;
  /** Of the friend link that brought the person here. */
  friendCode?: string;
}

export function RegisterScreen({ onRegister, onLogin, busy = false, friendCode }: Props) {
  const form = useRegistration(onRegister, busy);
  // locked is wider than submitting: closed sign-up locks the button too. The text fields aren't
  // given it, so they can still be edited while a request is out, and an answer may come back to
  // entries that have changed.
  const { bind, mode, locked, formMessage } = form;
  return (
    <AuthForm
      heading="Join Nimbro"
      lead="Your people are just a hello away."
      onSubmit={form.submit}
    >
      {friendCode && <InviterBanner code={friendCode} />}
      {mode === "closed" && (
        <Note warning>
          Nimbro isn't taking new sign-ups right now. Already have an account? Log in below.
        </Note>
      )}
      {mode === "invite" && <InviteCodeField {...bind("inviteCode")} />}
      <EmailField {...bind("email")} />
      <UsernameField {...bind("username")} status={form.usernameStatus} />
      <DisplayNameField
        {...bind("displayName")}
        photo={form.photo}
        onPhoto={form.setPhoto}
        locked={locked}
      />
      <NewPasswordField {...bind("password")} />
      <BirthdayField month={bind("month")} day={bind("day")} year={bind("year")} />
      <TermsBox {...bind("acceptTerms")} />
      <ErrorRoom>{formMessage && <ErrorBox id="register-error" message={formMessage} />}</ErrorRoom>
      <Button type="submit" disabled={locked} aria-busy={form.submitting}>
        Create account
      </Button>
      <AuthFooter>
        Already have an account? <LinkButton onClick={onLogin}>Log in</LinkButton>
      </AuthFooter>
    </AuthForm>
  );
}
