import { useRef, useState } from "react";
import type { LoginRequest, TwoStepChallenge } from "../../../bridge/records/SignIn";
import { useDraft } from "../../foundation/answers/drafts";
import { whereAsked } from "../../foundation/answers/lateAnswers";
import { useBusy } from "../../foundation/answers/useBusy";

/** Why a sign-in did not go through. */
export type LoginProblem =
  { twoStep: TwoStepChallenge } | { deleteAfter: string } | { message: string };

export type OnLogin = (request: LoginRequest) => Promise<LoginProblem | undefined>;

export type Login = ReturnType<typeof useLogin>;

const BLANK = { identifier: "", password: "", keepSignedIn: true };

/** What the sign-in form holds and does. It outlives the form while another takes its place. */
export function useLogin(onLogin: OnLogin, busy: boolean) {
  const { fields, change, forget } = useDraft(BLANK);
  const [error, setError] = useState<string>();
  const [restoreBy, setRestoreBy] = useState<string>();
  const [challenge, setChallenge] = useState<TwoStepChallenge>();
  const [detour, setDetour] = useState<"qr" | "forgot">();
  const [submitting, run, leaveAttempt] = useBusy();
  const identifierField = useRef<HTMLInputElement>(null);
  const passwordField = useRef<HTMLInputElement>(null);
  const locked = busy || submitting;

  function askForPasswordAgain() {
    setRestoreBy(undefined);
    change({ password: "" });
    passwordField.current?.focus();
  }

  const attempt = (restore: boolean) =>
    run(async (isWanted) => {
      setError(undefined);
      const asking = onLogin({ ...fields, identifier: fields.identifier.trim(), restore });
      const [problem, isHere] = await whereAsked(asking);
      if (!problem || !isWanted()) return;
      if ("twoStep" in problem) return setChallenge(problem.twoStep);
      // A button that was pressed has lost the focus while it was locked.
      if (isHere) passwordField.current?.focus();
      if ("deleteAfter" in problem) return setRestoreBy(problem.deleteAfter);
      setError(problem.message);
      setRestoreBy(undefined);
      forget({ password: fields.password });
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

  function cancelRestore() {
    leaveAttempt();
    askForPasswordAgain();
  }

  function openQr() {
    setError(undefined);
    setDetour("qr");
  }

  function openForgot() {
    leaveAttempt();
    setDetour("forgot");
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
    cancelRestore,
    leaveTwoStep,
    openQr,
    leaveQr: () => setDetour(undefined),
    openForgot,
    leaveForgot,
  };
}
