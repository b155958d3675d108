// What is done with keys and webhooks. The page loads anew after each change, also where its sheet has gone.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { keysAndHooks, loadIntegrations } from "./lists";
import { type Secret, showOnce } from "./secrets";

/** Ends once the page shows it. Null says that the session has ended. */
export async function change<Data>(constellationId: string, call: Promise<ApiResult<Data>>) {
  const answer = await keysAndHooks.of(constellationId).write(call);
  if (answer?.ok) await loadIntegrations(constellationId);
  return answer;
}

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
