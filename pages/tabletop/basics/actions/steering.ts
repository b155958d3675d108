// What the game master does to the whole table. It shows there once the server tells everybody.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { TableRole } from "../../../../bridge/records/tabletop/Campaign";
import { nothing } from "../../../../bridge/shape";
import type { Cf } from "../cf";
import { api } from "../client";

async function steer(
  cf: Cf,
  record: string,
  send: (campaign: string) => Promise<ApiResult<unknown>>,
): Promise<boolean> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}`;
  return (await ctl.change<unknown>(record, { send: () => send(path) }, say))?.ok === true;
}

type Pause = { on: true; message?: string } | { on: false };

export const pauseTable = (cf: Cf, pause: Pause): Promise<boolean> =>
  steer(cf, "pause", (campaign) => api.post(`${campaign}/pause`, nothing, pause));

/** Everybody looks at what is in the middle of my map. */
export async function moveEveryone(cf: Cf): Promise<void> {
  const { t, mapCenter, say } = cf.getState();
  if (!t.scene) return;
  const [x, y] = mapCenter();
  const place = { sceneId: t.scene.id, x: Math.round(x), y: Math.round(y) };
  if (await steer(cf, "view", (campaign) => api.post(`${campaign}/view`, nothing, place)))
    say("Everyone’s view moved to where you’re looking.");
}

export const lockTokens = (cf: Cf, tokensLocked: boolean): Promise<boolean> =>
  steer(cf, "campaign", (campaign) => api.patch(campaign, nothing, { settings: { tokensLocked } }));

export const giveSpotlight = (cf: Cf, userId: string | null): Promise<boolean> =>
  steer(cf, "spotlight", (campaign) => api.post(`${campaign}/spotlight`, nothing, { userId }));

export const removePlayer = (cf: Cf, userId: string): Promise<boolean> =>
  steer(cf, `member ${userId}`, (campaign) =>
    api.post(`${campaign}/members/${userId}/remove`, nothing, { removed: true }),
  );

/** Whoever runs the table too sees all of it at once. */
export async function setRole(cf: Cf, userId: string, role: TableRole): Promise<void> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/members/${userId}`;
  const answer = await ctl.change(
    `member ${userId}`,
    {
      show: (t) => ({
        ...t,
        members: t.members.map((each) => (each.userId === userId ? { ...each, role } : each)),
      }),
      send: () => api.put(path, nothing, { role }),
    },
    say,
  );
  if (answer?.ok) ctl.reload();
}
