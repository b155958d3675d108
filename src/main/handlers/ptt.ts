import type { ptt } from "../../../bridge/groups/ptt";
import type { HostSide } from "./frame";

export const pttHandlers: HostSide<typeof ptt> = {};
