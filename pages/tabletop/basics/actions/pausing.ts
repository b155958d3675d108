import { nothing } from "../../../../bridge/shape";
import type { Cf } from "../cf";
import { cf as api } from "../client";

type Pause = { on: true; message?: string } | { on: false };

/** What has come of it shows once the server tells everybody. */
export async function pauseTable(cf: Cf, pause: Pause): Promise<boolean> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/pause`;
  const answer = await ctl.change("pause", { send: () => api.post(path, nothing, pause) }, say);
  return answer?.ok === true;
}
