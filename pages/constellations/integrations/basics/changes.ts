// What is done with keys and webhooks.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { changerOf } from "../../administration/basics/pageCopy";
import { keysAndHooks, loadIntegrations } from "./lists";
import { type Secret, showOnce } from "./secrets";

export const change = changerOf(keysAndHooks, loadIntegrations);

/** The same for what answers a secret, which doesn't wait for the page. */
export async function reveal<Data>(
  constellationId: string,
  call: Promise<ApiResult<Data>>,
  secretIn: (data: Data) => Secret,
) {
  const answer = await keysAndHooks.of(constellationId).write(call);
  if (answer?.ok) {
    showOnce(constellationId, secretIn(answer.data));
    void loadIntegrations(constellationId);
  }
  return answer;
}
