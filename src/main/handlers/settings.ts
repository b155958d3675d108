import type { settings } from "../../../bridge/groups/settings";
import type { HostSide } from "./frame";

export const settingsHandlers: HostSide<typeof settings> = {};
