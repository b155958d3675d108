import { nothing } from "../../../../bridge/shape";
import { answerOf } from "../../../foundation/answers/session";
import type { Cf } from "../cf";
import { api } from "../client";
import type { Point } from "../map/panZoom";

/** Shows everybody a spot on the map. */
export function ping(cf: Cf, place: Point): void {
  const { ctl, t, say } = cf.getState();
  if (!t.scene) return;
  const body = { sceneId: t.scene.id, ...place };
  void answerOf(api.post(`/campfire/campaigns/${ctl.campaignId}/ping`, nothing, body), say);
}
