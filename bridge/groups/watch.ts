import { ask, askFor } from "../operation";
import type {
  WatchCommand,
  WatchControl,
  WatchPreview,
  WatchReaction,
  WatchStart,
  WatchUpdate,
} from "../records/Watch";

/** Watching videos together in a call. */
export const watch = {
  /** The server's page that plays the videos. */
  playerUrl: askFor<[], string | null>(null),
  get: ask<[callId: string], WatchUpdate>(),
  preview: ask<[link: string], WatchPreview>(),
  start: ask<[callId: string, link: string, control?: WatchControl], WatchStart>(),
  /** `to` is in seconds. */
  control: ask<[callId: string, action: WatchCommand, to?: number], WatchUpdate>(),
  settings: ask<[callId: string, control: WatchControl], WatchUpdate>(),
  /** Tells the server what the player has found out about the video. */
  report: ask<[callId: string, videoId: string, durationSec: number, title?: string], null>(),
  react: ask<[callId: string, reaction: WatchReaction], null>(),
  stop: ask<[callId: string], WatchUpdate>(),
};
