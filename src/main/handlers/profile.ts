import type { profile } from "../../../bridge/groups/profile";
import type { HostSide } from "./frame";

export const profileHandlers: HostSide<typeof profile> = {};
