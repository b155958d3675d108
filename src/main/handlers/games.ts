import type { games } from "../../../bridge/groups/games";
import type { HostSide } from "./frame";

export const gamesHandlers: HostSide<typeof games> = {};
