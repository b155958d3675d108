/*
 * Uploads campfire files over HTTP and sends token moves over the realtime socket, while other
 * requests go through a proxy limited to allowed paths. An upload answers with a result or a
 * message; a move answers nothing.
 */
import { readAs } from "../../../bridge/answers";
import { campfireUploadProblem } from "../../../bridge/campfireUploads";
import { isUserId } from "../../../bridge/checks";
import type { campfire } from "../../../bridge/groups/campfire";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { campfireFile } from "../../../bridge/records/tabletop/Campfire";
import { sendCampfireMove } from "../realtime/socket";
import { isCampfirePath, proxyFor } from "../server/allowLists";
import { invalid } from "../server/answers";
import type { HostSide } from "./frame";
import { isBytes, sendBytes } from "./uploads";

/**
 * `Number.isFinite` converts nothing, so "2" fails along with NaN and Infinity.
 */
const isCoordinate = (value: unknown): value is number => Number.isFinite(value);

export const campfireHandlers: HostSide<typeof campfire> = {
  request: proxyFor(isCampfirePath),

  upload(campaignId, kind, data, type) {
    if (!isBytes(data)) return REFUSED;
    // This must come before the path is built, because the campaign's id and the kind aren't
    // checked elsewhere here.
    const problem = campfireUploadProblem(campaignId, kind, data.byteLength, type);
    if (problem) return invalid(problem);
    const path = `/campfire/campaigns/${campaignId}/files?kind=${kind}`;
    return readAs(campfireFile, sendBytes("POST", path, data, String(type).toLowerCase()));
  },

  move(tokenId, x, y) {
    if (isUserId(tokenId) && isCoordinate(x) && isCoordinate(y)) {
      // Halves round upwards: 10.5 becomes 11 and -2.5 becomes -2.
      sendCampfireMove(tokenId, Math.round(x), Math.round(y));
    }
  },
};
