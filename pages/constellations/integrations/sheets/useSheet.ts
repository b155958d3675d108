import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { DraftOf } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { useProblem } from "../../../foundation/useProblem";

/**
 * What the main button of a sheet does. The sheet can be closed meanwhile: a late success closes no other,
 * and a late refusal shows as a toast. What the call has changed, `call` itself shows. Null says that the
 * session has ended. What is refused after the sheet has been closed waits in its `draft`.
 */
export function useSheet(
  onClose: () => void,
  draft?: Pick<DraftOf<object>, "isUnderWay" | "whileSending">,
) {
  const { problem, tell } = useProblem();
  const [busy, run] = useBusy();

  const send = (call: () => Promise<ApiResult<unknown> | null>) =>
    run(async (isWanted) => {
      tell(null);
      const sending = call();
      const answer = await (draft?.whileSending(sending) ?? sending);
      if (answer?.ok === false) tell(answer.message || "That didn’t work.");
      else if (answer && isWanted()) onClose();
    });

  // Perhaps since before it was opened.
  return { problem, busy: busy || draft?.isUnderWay === true, send };
}
