// What a campaign keeps beside its table: what it has made up, and how far its party has come.
import type { ApiResult } from "../../../bridge/records/ApiResult";
import {
  type HomebrewEntry,
  type HomebrewKind,
  homebrew,
} from "../../../bridge/records/tabletop/Homebrew";
import { type CampaignHub, hub } from "../../../bridge/records/tabletop/Hub";
import { api } from "./client";

/** A failure is no empty list: whoever asks tells the two apart. */
export async function loadHomebrew(
  campaignId: string,
  kind?: HomebrewKind,
): Promise<ApiResult<HomebrewEntry[]>> {
  const path = `/campfire/campaigns/${campaignId}/homebrew${kind ? `?kind=${kind}` : ""}`;
  const answer = await api.get(path, homebrew);
  return answer.ok ? { ok: true, data: answer.data.homebrew } : answer;
}

export const loadHub = (campaignId: string): Promise<ApiResult<CampaignHub>> =>
  api.get(`/campfire/campaigns/${campaignId}/hub`, hub);
