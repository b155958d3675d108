import type { tools } from "../../../bridge/groups/tools";
import type { HostSide } from "./frame";

export const toolsHandlers: HostSide<typeof tools> = {};
