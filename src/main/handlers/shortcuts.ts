import type { shortcuts } from "../../../bridge/groups/shortcuts";
import type { HostSide } from "./frame";

export const shortcutsHandlers: HostSide<typeof shortcuts> = {};
