import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { useKeptCopy } from "../../../foundation/answers/keptCopy";
import type { Tell } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { accountCopy } from "./accountCopy";

const details = accountCopy("account details", () => nimbro.account.get());

export const refreshAccountDetails = details.load;

/**
 * Asks for another address, or for none after all. One at a time, in the order of asking: of two side
 * by side, the older could arrive last and win.
 */
export const changePendingEmail = <Answer>(
  send: () => Promise<ApiResult<Answer>>,
  pendingIn: (answer: Answer) => string | null,
  tell?: Tell,
) =>
  details.change("email", {
    send,
    take: (old, answer) => old && { ...old, pendingEmail: pendingIn(answer) },
    tell,
  });

export const useAccountDetails = () => useKeptCopy(details);
