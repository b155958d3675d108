import type { ptt } from "../../../bridge/groups/ptt";
import type { HostSide } from "./frame";

/** The app has no hook on the system's keyboard, and answers as on a machine where none loads. */
export const pttHandlers: HostSide<typeof ptt> = {
  start: () => "unavailable",
  stop: () => {},
};
