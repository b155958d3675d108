import type { updates } from "../../../bridge/groups/updates";
import type { HostSide } from "./frame";

/** The app has no update feed: there is nothing to check, and nothing is ready to restart into. */
export const updatesHandlers: HostSide<typeof updates> = {
  status: () => null,
  checkNow: () => "unavailable",
  restart: () => {},
};
