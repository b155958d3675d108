import type { SignedInUser } from "../../../bridge/records/User";
import { AuthLayout } from "./AuthLayout";
import { LoginForm } from "./LoginForm";
import { TwoStepForm } from "./TwoStepForm";
import { type OnLogin, useLogin } from "./useLogin";

interface Props {
  onLogin: OnLogin;
  onSignedIn: (user: SignedInUser) => void;
  /** The takeoff plays over the screen. */
  busy?: boolean;
  notice?: string;
}

export function LoginScreen({ onLogin, onSignedIn, busy = false, notice }: Props) {
  const login = useLogin(onLogin, busy);
  return (
    <AuthLayout inert={busy}>
      {login.challenge ? (
        <TwoStepForm
          challenge={login.challenge}
          onSignedIn={onSignedIn}
          onBack={login.leaveTwoStep}
        />
      ) : (
        <LoginForm login={login} notice={notice} />
      )}
    </AuthLayout>
  );
}
