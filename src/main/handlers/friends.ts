import type { friends } from "../../../bridge/groups/friends";
import type { HostSide } from "./frame";

export const friendsHandlers: HostSide<typeof friends> = {};
