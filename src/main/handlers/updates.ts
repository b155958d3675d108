/*
 * Lets pages ask for the update state, check for updates and restart.
 */
import type { updates } from "../../../bridge/groups/updates";
import { checkNow, restartToUpdate, updateReady } from "../updates/autoUpdates";
import type { HostSide } from "./frame";

export const updatesHandlers: HostSide<typeof updates> = {
  status: updateReady,
  checkNow,
  // Wrapped so that nothing a page sends along reaches restartToUpdate.
  restart: () => restartToUpdate(),
};
