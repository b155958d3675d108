/** What the launch card shows. It has no bridge: the host calls its page's `nbUpdate` with each. */
export type CardView =
  | { phase: "checking" | "offline" }
  /** Sizes are in bytes; `total` is 0 when the feed gives none. */
  | { phase: "downloading"; version: string; percent: number; transferred: number; total: number }
  | { phase: "installing" | "done"; version: string };
