import { ask, askFor } from "../operation";
import {
  type WatchCommand,
  type WatchControl,
  type WatchPreview,
  type WatchReaction,
  type WatchUpdate,
  watchPreview,
  watchUpdate,
} from "../records/Watch";
import { nothing } from "../shape";

/** Watching videos together in a call. */
export const watch = {
  /** The server's page that plays the videos. */
  playerUrl: askFor<[], string | null>(null),
  get: ask<[callId: string], WatchUpdate>(watchUpdate),
  preview: ask<[link: string], WatchPreview>(watchPreview),
  start: ask<[callId: string, link: string, control?: WatchControl], WatchUpdate>(watchUpdate),
  /** `to` is in seconds. */
  control: ask<[callId: string, action: WatchCommand, to?: number], WatchUpdate>(watchUpdate),
  settings: ask<[callId: string, control: WatchControl], WatchUpdate>(watchUpdate),
  /** Tells the server what the player has found out about the video. */
  report: ask<[callId: string, videoId: string, durationSec: number, title?: string], null>(
    nothing,
  ),
  react: ask<[callId: string, reaction: WatchReaction], null>(nothing),
  stop: ask<[callId: string], WatchUpdate>(watchUpdate),
};
