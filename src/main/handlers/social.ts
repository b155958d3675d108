import type { social } from "../../../bridge/groups/social";
import type { HostSide } from "./frame";

export const socialHandlers: HostSide<typeof social> = {};
