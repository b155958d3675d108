import type { SignedInUser } from "../../../bridge/records/User";
import { useLoaded } from "../../foundation/useLoaded";
import { ForgotPasswordForm } from "./ForgotPasswordForm";
import { LoginForm } from "./LoginForm";
import { TwoStepForm } from "./TwoStepForm";
import { type OnLogin, useLogin } from "./useLogin";

const loadQrSignIn = () => import("../qr/QrSignIn");

interface Props {
  onLogin: OnLogin;
  onCreateAccount: () => void;
  onSignedIn: (user: SignedInUser) => void;
  /** The takeoff plays over the screen. */
  busy?: boolean;
  notice?: string;
}

/** The sign-in form, or one of the forms that take its place for a while. */
export function LoginScreen({ onLogin, onCreateAccount, onSignedIn, busy = false, notice }: Props) {
  const login = useLogin(onLogin, busy);
  const { challenge, detour, fields } = login;
  const { QrSignIn } = useLoaded(loadQrSignIn, detour === "qr");

  if (challenge) {
    return (
      <TwoStepForm challenge={challenge} onSignedIn={onSignedIn} onBack={login.leaveTwoStep} />
    );
  }
  if (detour === "qr" && QrSignIn) {
    return (
      <QrSignIn keepSignedIn={fields.keepSignedIn} onSignedIn={onSignedIn} onBack={login.leaveQr} />
    );
  }
  if (detour === "forgot") {
    return <ForgotPasswordForm startText={fields.identifier.trim()} onBack={login.leaveForgot} />;
  }
  return <LoginForm login={login} notice={notice} onCreateAccount={onCreateAccount} />;
}
