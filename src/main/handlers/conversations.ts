import type { conversations } from "../../../bridge/groups/conversations";
import type { HostSide } from "./frame";

export const conversationsHandlers: HostSide<typeof conversations> = {};
