import type { broadcasts } from "../../../bridge/groups/broadcasts";
import type { HostSide } from "./frame";

export const broadcastsHandlers: HostSide<typeof broadcasts> = {};
