import type { campfire } from "../../../bridge/groups/campfire";
import type { HostSide } from "./frame";

export const campfireHandlers: HostSide<typeof campfire> = {};
