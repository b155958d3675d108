import { useRef, useState } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useProblem } from "../../../foundation/useProblem";
import { cleanCode, TWO_STEP_CODE_LENGTH } from "../../../people/basics/account/twoStep";
import { type TwoStepFlow, useTwoStepFlow } from "../../basics/twoStepFlow";
import { changeTwoStep, startTwoStep } from "./twoStep";

const EMPTY = { password: "", phone: "", code: "" };

/** Those that need no code, by what the server calls them. */
const AT_ONCE = { off: "off", "remove-phone": "remove-phone", backup: "backup-codes" } as const;

/**
 * A change that has worked is over for every dialog that asks for it, also for one that was opened
 * while the answer was on its way. The codes it brings show in any case.
 */
const finish = (flow: TwoStepFlow, codes: readonly string[]) =>
  useTwoStepFlow.setState((now) => ({
    flow: now.flow === flow ? null : now.flow,
    // Without two-step sign-in, older ones are worth nothing.
    codes: codes.length > 0 ? codes : flow === "off" ? null : now.codes,
  }));

/** What one opening of the dialog holds and does, up to the backup codes. */
export function useTwoStepForm(flow: TwoStepFlow) {
  const { fields, change, forget } = useDraft(EMPTY);
  const [sentTo, setSentTo] = useState<string | null>(null);
  const { problem, tell } = useProblem();
  const [busy, run] = useBusy();
  const field = useRef<HTMLInputElement>(null);
  const { password, phone, code } = fields;

  function type(typed: Partial<typeof EMPTY>): void {
    change(typed);
    tell(null);
  }

  function objectTo(why: string): void {
    tell(why);
    field.current?.focus();
  }

  /** Gives null when it was refused. */
  async function ask<Answer>(call: Promise<Answer | null>): Promise<Answer | null> {
    tell(null);
    const [answer, isHere] = await whereAsked(call);
    if (answer === null && isHere) field.current?.focus();
    return answer;
  }

  function takePassword() {
    if (password === "") return objectTo("Enter your password.");
    return run(async (isWanted) => {
      if (flow === "on" || flow === "phone") {
        const method = flow === "on" ? "email" : "sms";
        // Nothing has changed yet: whoever has cancelled need not hear of it.
        const tellHere = (why: string) => isWanted() && tell(why);
        setSentTo(await ask(startTwoStep(method, password, phone, tellHere)));
      } else {
        const codes = await ask(changeTwoStep(AT_ONCE[flow], { password }, tell));
        if (codes) finish(flow, codes);
      }
    });
  }

  function takeCode() {
    const clean = cleanCode(code);
    if (clean.length !== TWO_STEP_CODE_LENGTH) return objectTo("Enter the 6-digit code.");
    return run(async () => {
      const codes = await ask(changeTwoStep("confirm", { code: clean }, tell));
      if (codes) finish(flow, codes);
      else forget({ code });
    });
  }

  return {
    fields,
    type,
    sentTo,
    problem,
    busy,
    submit: () => void (sentTo === null ? takePassword() : takeCode()),
    field,
  };
}
