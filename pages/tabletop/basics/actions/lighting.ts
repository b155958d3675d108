// A lit table asks everybody in its call to join.
import { nothing } from "../../../../bridge/shape";
import type { Cf } from "../cf";
import { api } from "../client";
import type { Step } from "../steps";

const litIn =
  (openInCallId: string | null): Step =>
  (t) => ({ ...t, campaign: { ...t.campaign, openInCallId } });

/** In the call that a game master comes with. If it fails, the others just aren't asked. */
export function lightIn(cf: Cf, callId: string): void {
  const { ctl, t } = cf.getState();
  if (t.campaign.openInCallId === callId) return;
  const path = `/campfire/campaigns/${ctl.campaignId}/open`;
  void ctl.change("lighting", {
    show: litIn(callId),
    send: () => api.post(path, nothing, { callId }),
  });
}

export function putOut(cf: Cf): void {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/close`;
  void ctl.change("lighting", { show: litIn(null), send: () => api.post(path, nothing) }, say);
}
