// What the page of the integrations shows, loaded anew after each change.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { IntegrationActivity } from "../../../../bridge/records/constellations/Integrations";
import { answerOf } from "../../../foundation/answers/session";
import { withPage } from "../../../foundation/answers/useAnswerTo";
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

/** The server tells as many at once. After fewer there are no older ones. */
const PAGE = 50;

interface ActivityLog {
  items: IntegrationActivity[];
  hasMore: boolean;
  loadedAt: number;
}

async function pageOf(id: string, before?: string): Promise<ApiResult<ActivityLog>> {
  const answer = await integrations.activity(id, before);
  if (!answer.ok) return answer;
  const { items } = answer.data;
  return { ok: true, data: { items, hasMore: items.length >= PAGE, loadedAt: Date.now() } };
}

/** What keys and webhooks have done, the newest first. No event moves it under who reads it. */
export const activity = pageCopy("integration activity", (id) => pageOf(id));

/** Older ones join the very list that they go on from. They go when that is loaded anew. */
export async function showOlder(id: string, { items }: ActivityLog): Promise<void> {
  const last = items.at(-1);
  const older = await answerOf(pageOf(id, last?.at));
  if (!older?.ok) return;
  const { items: page, hasMore } = older.data;
  activity
    .of(id)
    .hear((now) =>
      now && now.items.at(-1)?.id === last?.id
        ? { ...now, items: withPage(now.items, page, (item) => item.id), hasMore }
        : now,
    );
}

/** Ends once both are there, or have failed. */
export const loadIntegrations = (constellationId: string): Promise<unknown> =>
  Promise.all([keysAndHooks, activity].map((copy) => copy.of(constellationId).load()));
