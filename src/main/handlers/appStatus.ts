/*
 * Connects a page's questions about a pause and a required update straight to the functions that
 * answer them, adding nothing.
 */
import type { appStatus } from "../../../bridge/groups/appStatus";
import { checkPausedNow, getPaused } from "../server/pause";
import { getUpdateRequired } from "../server/updateRequired";
import type { HostSide } from "./frame";

export const appStatusHandlers: HostSide<typeof appStatus> = {
  updateRequired: getUpdateRequired,
  paused: getPaused,
  checkPaused: checkPausedNow,
};
