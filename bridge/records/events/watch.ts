import type { WatchReaction, WatchUpdate } from "../Watch";

/** Watching together. */
export type WatchEvent =
  | ({ type: "watch:updated" } & WatchUpdate)
  | { type: "watch:reaction"; id: string; callId: string; userId: string; reaction: WatchReaction };
