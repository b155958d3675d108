// What the page of the integrations shows, loaded anew after each change.
import { pageCopy } from "../../administration/basics/pageCopy";
import { integrations } from "./integrations";

/** How long ago something was used goes by `loadedAt`. */
export const keysAndHooks = pageCopy(
  "keys and webhooks",
  async (id) => {
    const answer = await integrations.load(id);
    return answer.ok ? { ok: true, data: { ...answer.data, loadedAt: Date.now() } } : answer;
  },
  "constellation:updated",
);

/** The newest page of what keys and webhooks have done. */
export const activity = pageCopy(
  "integration activity",
  (id) => integrations.activity(id),
  "constellation:updated",
);

/** Ends once both are there, or have failed. */
export const loadIntegrations = (constellationId: string): Promise<unknown> =>
  Promise.all([keysAndHooks, activity].map((copy) => copy.of(constellationId).load()));
