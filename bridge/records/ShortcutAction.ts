/**
 * Lists the shortcut actions once; the type is derived from it.
 */
export const SHORTCUT_ACTIONS = [
  "new-message",
  "status:online",
  "status:away",
  "status:dnd",
  "quiet-hours",
] as const;

export type ShortcutAction = (typeof SHORTCUT_ACTIONS)[number];
