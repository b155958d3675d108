// Two-step sign-in as the server has it, and all that changes it.
import { requestAs } from "../../../../bridge/answers";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { TwoStepMethod } from "../../../../bridge/records/SignIn";
import {
  type TwoStepStatus,
  twoStepChange,
  twoStepStatus,
} from "../../../../bridge/records/TwoStepStatus";
import { type Reader, shape, text } from "../../../../bridge/shape";
import { useKeptCopy } from "../../../foundation/answers/keptCopy";
import type { Tell } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { accountCopy } from "../../../people/basics/account/accountCopy";

const PATH = "/account/two-step";

const copy = accountCopy("two-step sign-in", () =>
  requestAs(twoStepStatus, nimbro.tools.request, "GET", PATH),
);

export const useTwoStep = () => useKeptCopy(copy);

/** Where codes go by email, as far as it is known. */
export const useCodeAddress = () => copy.useKept(({ data }) => data?.email);

/** One at a time, in the order of asking: of two sets of backup codes only the newer is good. */
const send = <Answer>(
  read: Reader<Answer>,
  step: string,
  body: object,
  tell: Tell,
  statusIn: (answer: Answer) => TwoStepStatus | null = () => null,
): Promise<ApiResult<Answer> | null> =>
  copy.change("twoStep", {
    show: (state) => state,
    send: () => requestAs(read, nimbro.tools.request, "POST", `${PATH}/${step}`, body),
    take: (old, answer) => statusIn(answer) ?? old,
    tell,
  });

const sent = shape<{ sentTo: string }>({ sentTo: text });

/**
 * Has a code sent, which `changeTwoStep("confirm", …)` then takes. Gives where it went; null when
 * none was sent.
 */
export async function startTwoStep(
  method: TwoStepMethod,
  password: string,
  phone: string,
  tell: Tell,
): Promise<string | null> {
  const answer = await send(sent, "start", { method, password, phone }, tell);
  return answer?.ok ? answer.data.sentTo : null;
}

type ChangeStep = "confirm" | "off" | "remove-phone" | "backup-codes";

/** Gives the new backup codes, if there are any; null when nothing has changed. */
export async function changeTwoStep(
  step: ChangeStep,
  body: { code: string } | { password: string },
  tell: Tell,
): Promise<string[] | null> {
  const answer = await send(twoStepChange, step, body, tell, ({ status }) => status);
  if (!answer?.ok) return null;
  if (!answer.data.status) void copy.load();
  return answer.data.backupCodes;
}
