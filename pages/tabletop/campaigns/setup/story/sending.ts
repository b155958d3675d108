// How the hub learns of a campaign's story. Each tells whether it was taken; the status line says why not.
import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import type { CampaignHub, PartyProgress } from "../../../../../bridge/records/tabletop/Hub";
import { nothing } from "../../../../../bridge/shape";
import type { Cf } from "../../../basics/cf";
import { api } from "../../../basics/client";
import type { HubCopy } from "../../hub/hubCopy";
import type { Story } from "./story";

export function sendingTo(hub: HubCopy, cf: Cf) {
  const path = `/campfire/campaigns/${cf.getState().ctl.campaignId}`;

  const change = (
    record: string,
    changes: Partial<CampaignHub>,
    send: () => Promise<ApiResult<null>>,
  ): Promise<boolean> => hub.change(record, (now) => ({ ...now, ...changes }), send);

  return {
    /** What everybody sees of it first. */
    face: (face: Partial<Pick<CampaignHub, "pitch" | "bannerFileId">>) =>
      change("face", face, () => api.patch(`${path}/hub`, nothing, face)),

    progress: (progress: PartyProgress) =>
      change("progress", { progress }, () => api.patch(`${path}/hub`, nothing, { progress })),

    /** Of one that has begun elsewhere. */
    before({ sessionsBefore, level, soFar }: Story, quests: string[]): Promise<boolean> {
      const progress = { sessionsBefore, level };
      const story = soFar.trim();
      const before = { ...progress, ...(story && { story }), quests };
      return change("progress", { progress }, () => api.post(`${path}/continue`, nothing, before));
    },
  };
}
