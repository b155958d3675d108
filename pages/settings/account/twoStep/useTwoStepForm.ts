import { useRef, useState } from "react";
import { useDraft } from "../../../foundation/drafts";
import { useBusy } from "../../../foundation/useBusy";
import { useProblem } from "../../../foundation/useProblem";
import { cleanCode, TWO_STEP_CODE_LENGTH } from "../../../people/basics/twoStep";
import { type TwoStepFlow, useTwoStepFlow } from "../../basics/twoStepFlow";
import { changeTwoStep, startTwoStep } from "./twoStep";

const EMPTY = { password: "", phone: "", code: "" };

/** Those that need no code, by what the server calls them. */
const AT_ONCE = { off: "off", "remove-phone": "remove-phone", backup: "backup-codes" } as const;

/** New codes show whatever has become of the form; only a form that is still there closes. */
const finish = (codes: readonly string[], isHere: boolean) =>
  useTwoStepFlow.setState((now) => ({
    flow: isHere ? null : now.flow,
    codes: codes.length > 0 ? codes : now.codes,
  }));

/** What one opening of the dialog holds and does, up to the backup codes. */
export function useTwoStepForm(flow: TwoStepFlow) {
  const { fields, change, forget } = useDraft(EMPTY);
  const [sentTo, setSentTo] = useState<string | null>(null);
  const { problem, tell } = useProblem();
  const [busy, run] = useBusy();
  const field = useRef<HTMLInputElement>(null);

  function type(typed: Partial<typeof EMPTY>): void {
    change(typed);
    tell(null);
  }

  function refuse(why: string): void {
    tell(why);
    field.current?.focus();
  }

  const { password, phone } = fields;

  function takePassword() {
    if (password === "") return refuse("Enter your password.");
    return run(async (isWanted) => {
      tell(null);
      if (flow === "on" || flow === "phone") {
        const method = flow === "on" ? "email" : "sms";
        // Nothing has changed yet: whoever has cancelled need not hear of it.
        const answer = await startTwoStep(method, password, phone, (why) => {
          if (isWanted()) refuse(why);
        });
        if (answer?.ok && isWanted()) setSentTo(answer.data.sentTo);
      } else {
        const codes = await changeTwoStep(AT_ONCE[flow], { password }, refuse);
        if (codes) finish(codes, isWanted());
      }
    });
  }

  function takeCode() {
    const code = cleanCode(fields.code);
    if (code.length !== TWO_STEP_CODE_LENGTH) return refuse("Enter the 6-digit code.");
    return run(async (isWanted) => {
      tell(null);
      const codes = await changeTwoStep("confirm", { code }, refuse);
      if (codes) finish(codes, isWanted());
      else forget({ code: fields.code });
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
