/*
 * Hands a page the pending shortcut through takePendingShortcut, with no arguments to check.
 */
import type { shortcuts } from "../../../bridge/groups/shortcuts";
import { takePendingShortcut } from "../desktop/shortcuts";
import type { HostSide } from "./frame";

export const shortcutsHandlers: HostSide<typeof shortcuts> = {
  take: takePendingShortcut,
};
