// How a player keeps in step with everybody else's: from where the video should be by the server's clock and
// what the player says of itself, each step works out what to tell it.
import type { WatchState } from "../../../../bridge/records/Watch";
import { watchPositionAt } from "../position";
import type { PlayerReport } from "./report";
import { noteLag, notePlaying, type SyncMemory } from "./syncMemory";

export type SyncCommand =
  { cmd: "play" } | { cmd: "pause" } | { cmd: "seek"; to: number } | { cmd: "volume"; muted: true };

/** In step, on its way there, stopped for everyone, over, or waiting for a press on the video. */
export type WatchStatus = "sync" | "catching" | "paused" | "ended" | "blocked";

const DRIFT_SEC = 1.2;
const PLAYS_BEFORE_MUTING = 3;
const PLAYS_BEFORE_TAP = 8;

interface Step {
  watch: Pick<WatchState, "live" | "playing" | "position" | "at" | "durationSec">;
  serverNow: number;
  report: PlayerReport;
  memory: SyncMemory;
  /** The browser may keep a page silent until it is pressed, but not the desktop app's. */
  neverMute: boolean;
  /** By `performance.now()`. */
  now: number;
}

/** What one step tells the player, and how it may. */
function beginStep({ report, memory, neverMute, now }: Step) {
  const { force } = memory;
  memory.force = false;
  const commands: SyncCommand[] = [];
  const mayMute = () => !neverMute && !memory.heardSound;

  function press(cmd: "play" | "pause"): void {
    memory.lastPlayAt = now;
    commands.push({ cmd });
  }

  return {
    commands,
    force,
    press,
    hasPressed: (ms: number) => !force && now - memory.lastPlayAt <= ms,
    hasSought: (ms: number) => now - memory.lastSeekAt <= ms,

    seek(to: number): void {
      memory.lastSeekAt = now;
      commands.push({ cmd: "seek", to });
    },

    tryToPlay(): void {
      memory.playTries++;
      if (memory.playTries >= PLAYS_BEFORE_MUTING && !memory.mutedForAutoplay && mayMute()) {
        memory.mutedForAutoplay = true;
        commands.push({ cmd: "volume", muted: true });
      }
      press("play");
    },

    /** Of a player that has yet to start. */
    waiting(): WatchStatus {
      const needsTap =
        memory.playTries >= PLAYS_BEFORE_TAP ||
        (memory.playTries >= PLAYS_BEFORE_MUTING && !report.muted && mayMute());
      return needsTap ? "blocked" : "catching";
    },
  };
}

type Act = ReturnType<typeof beginStep>;

function followStream({ watch, report: { state } }: Step, isPlaying: boolean, act: Act) {
  if (!watch.playing) {
    if (state !== "paused" && state !== "ended" && !act.hasPressed(1000)) act.press("pause");
    return "paused";
  }
  if (isPlaying) return "sync";
  if (state !== "buffering" && !act.hasPressed(1500)) act.tryToPlay();
  return act.waiting();
}

function followVideo({ watch, serverNow, report, memory }: Step, isPlaying: boolean, act: Act) {
  const { state, time, duration } = report;
  const length = (watch.durationSec ?? duration) || Infinity;
  const rawPosition = watchPositionAt(watch, serverNow);
  const position = Math.min(rawPosition, length);
  const distance = Math.abs(time - position);
  const isFarOff = distance > DRIFT_SEC;
  const isLoaded = state !== "unstarted" || time > 0.5;
  const isStopped = state === "paused" || state === "ended" || state === "cued";

  if (position >= length - (state === "ended" ? 2 : 0.25)) {
    memory.playTries = 0;
    const isFinishing = isPlaying && time >= length - 2.5 && rawPosition < length + 3;
    if (!isStopped && !isFinishing && !act.hasPressed(1000)) act.press("pause");
    return "ended";
  }
  if (!watch.playing) {
    if (!isStopped && !act.hasPressed(1000)) act.press("pause");
    if (isLoaded && distance > (act.force ? 0.3 : 0.5) && (act.force || !act.hasSought(1000))) {
      act.seek(position);
      // Some players go on by themselves from there.
      if (state === "ended" || state === "cued") act.press("pause");
    }
    return "paused";
  }

  /** To where it is in step once it has loaded that place. Close to the end it would be over instead. */
  const catchUp = (ahead = 0) =>
    act.seek(ahead + Math.max(position, Math.min(position + memory.lag, length - 2)));
  function jumpAgain(ahead?: number): void {
    // What is off so soon after a jump is so because of it.
    if (act.hasSought(10_000)) noteLag(memory, position - time);
    catchUp(ahead);
  }

  if (act.force && isLoaded && distance > 0.3) {
    catchUp(0.2);
    if (!isPlaying) act.press("play");
    return "catching";
  }
  if (isPlaying) {
    if (!isFarOff) return "sync";
    // One that is behind loses time while it jumps.
    if (!act.hasSought(2500)) jumpAgain(time < position ? 0.4 : 0);
    return "catching";
  }
  if (state === "buffering") {
    if (distance > 5 && !act.hasSought(4000)) jumpAgain();
    return "catching";
  }
  if (!act.hasPressed(1500)) {
    if (isFarOff && isLoaded) catchUp();
    act.tryToPlay();
  }
  return act.waiting();
}

/** Answers what to tell the player, in this order, and how it stands. Changes the memory. */
export function watchSyncStep(step: Step): { commands: SyncCommand[]; status: WatchStatus } {
  const { watch, report, memory, now } = step;
  const isPlaying = notePlaying(memory, report, now);
  if (isPlaying || !watch.playing) memory.playTries = 0;
  const act = beginStep(step);
  const follow = watch.live ? followStream : followVideo;
  const status = follow(step, isPlaying, act);
  return { commands: act.commands, status };
}
