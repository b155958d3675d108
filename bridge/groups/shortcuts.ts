import { askFor } from "../operation";
import type { ShortcutAction } from "../records/ShortcutAction";

/** What the person chose in the jump list or the dock menu. */
export const shortcuts = {
  /** The newest action that nobody has taken; each is handed out once. */
  take: askFor<[], ShortcutAction | null>(null),
};
