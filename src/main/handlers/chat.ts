import type { chat } from "../../../bridge/groups/chat";
import type { HostSide } from "./frame";

export const chatHandlers: HostSide<typeof chat> = {};
