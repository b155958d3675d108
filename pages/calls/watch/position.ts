/*
 * Works out how far the video has run, from its shared state and the server's time.
 */
import type { WatchState } from "../../../bridge/records/Watch";

/** Where the video should be, in seconds. */
export function watchPositionAt(
  {
    playing,
    position,
    at,
    durationSec,
  }: Pick<WatchState, "playing" | "position" | "at" | "durationSec">,
  serverNow: number,
): number {
  const passed = playing ? Math.max(0, serverNow - at) / 1000 : 0;
  // A length of 0 sets no upper bound.
  return Math.min(Math.max(0, position + passed), durationSec || Infinity);
}
