import { useRef, useState } from "react";
import type { LoginRequest, TwoStepChallenge } from "../../../bridge/records/SignIn";
import { useBusy } from "../../foundation/useBusy";

/** Why a sign-in did not go through. */
export type LoginProblem =
  { twoStep: TwoStepChallenge } | { deleteAfter: string } | { message: string };

export type OnLogin = (request: LoginRequest) => Promise<LoginProblem | undefined>;

export type Login = ReturnType<typeof useLogin>;

/** What the sign-in form holds and does. It outlives the form while another takes its place. */
export function useLogin(onLogin: OnLogin, busy: boolean) {
  const [fields, setFields] = useState({ identifier: "", password: "", keepSignedIn: true });
  const [error, setError] = useState<string>();
  const [restoreBy, setRestoreBy] = useState<string>();
  const [challenge, setChallenge] = useState<TwoStepChallenge>();
  const [detour, setDetour] = useState<"qr" | "forgot">();
  const [submitting, run] = useBusy();
  const identifierField = useRef<HTMLInputElement>(null);
  const passwordField = useRef<HTMLInputElement>(null);
  const locked = busy || submitting;

  const change = (changes: Partial<typeof fields>) => setFields((old) => ({ ...old, ...changes }));

  function askForPasswordAgain() {
    setRestoreBy(undefined);
    change({ password: "" });
    passwordField.current?.focus();
  }

  const attempt = (restore: boolean) =>
    run(async () => {
      setError(undefined);
      const problem = await onLogin({ ...fields, identifier: fields.identifier.trim(), restore });
      if (!problem) return;
      if ("twoStep" in problem) return setChallenge(problem.twoStep);
      if ("deleteAfter" in problem) {
        // A button that was pressed has lost the focus while it was locked.
        passwordField.current?.focus();
        return setRestoreBy(problem.deleteAfter);
      }
      setError(problem.message);
      askForPasswordAgain();
    });

  function submit() {
    if (locked) return;
    if (fields.identifier.trim() === "") identifierField.current?.focus();
    else if (fields.password === "") passwordField.current?.focus();
    else void attempt(false);
  }

  function leaveTwoStep(message?: string) {
    setChallenge(undefined);
    // An offer to restore goes with the password, which it would have to send again.
    askForPasswordAgain();
    setError(message);
  }

  function openQr() {
    setError(undefined);
    setDetour("qr");
  }

  function leaveForgot(identifier: string) {
    if (identifier) change({ identifier });
    askForPasswordAgain();
    setError(undefined);
    setDetour(undefined);
  }

  return {
    fields,
    error,
    restoreBy,
    challenge,
    detour,
    submitting,
    locked,
    identifierField,
    passwordField,
    change,
    submit,
    attempt,
    cancelRestore: askForPasswordAgain,
    leaveTwoStep,
    openQr,
    leaveQr: () => setDetour(undefined),
    openForgot: () => setDetour("forgot"),
    leaveForgot,
  };
}
