import type { WatchState } from "../../../../bridge/records/Watch";
import type { PlayerReport } from "./report";

/** What the steps of one video remember. Times are those of `performance.now()`. */
export const newSyncMemory = () => ({
  lastSeekAt: -Infinity,
  /** Seconds that a jump costs this player, as far as it has shown. */
  lag: 0,
  /** Of the last play or pause. */
  lastPlayAt: -Infinity,
  /** In a row, without the video playing after them. */
  playTries: 0,
  mutedForAutoplay: false,
  lastTime: null as number | null,
  heardSound: false,
  wasMoving: false,
  /** The next step waits for nothing. */
  force: false,
});

export type SyncMemory = ReturnType<typeof newSyncMemory>;

const AT_ONCE = new Set<string | undefined>(["seek", "back", "forward", "play", "pause", "ended"]);

/** Somebody has changed something: the next step may act at once. */
export function noteWatchChange(memory: SyncMemory, { last }: Pick<WatchState, "last">): void {
  memory.lastSeekAt = memory.lastPlayAt = -Infinity;
  memory.force = AT_ONCE.has(last?.action);
}

const LAG_MAX_SEC = 8;

/** The player is behind by so many seconds after a jump, or ahead. With more it has not jumped at all. */
export function noteLag(memory: SyncMemory, behind: number): void {
  if (Math.abs(behind) <= LAG_MAX_SEC)
    memory.lag = Math.min(Math.max(0, memory.lag + behind), LAG_MAX_SEC);
}

/** So long after a jump, the time may have moved because of it alone. */
const JUMP_MS = 1000;

/** Whether the player plays, whatever it calls its state. */
export function notePlaying(
  memory: SyncMemory,
  { state, time, muted }: PlayerReport,
  now: number,
): boolean {
  const { lastTime, lastSeekAt } = memory;
  const isStopped = state === "paused" || state === "ended";
  const advance = lastTime === null ? 0 : time - lastTime;
  const moves = time === lastTime ? memory.wasMoving && !isStopped : advance > 0.15 && advance < 3;
  const isMoving = moves && now - lastSeekAt > JUMP_MS;
  memory.lastTime = time;
  memory.wasMoving = isMoving;
  const isPlaying = state === "playing" || (isMoving && !isStopped);
  if (isPlaying && !muted) memory.heardSound = true;
  return isPlaying;
}
