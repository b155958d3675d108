import type { PlayerReport } from "../../../pages/calls/watch/player/report";
import type { PlayedVideo } from "../world/watch/videos";

type State = PlayerReport["state"];

/** A video without pictures: it keeps the time, with the habits of the sites' players. */
export function createVideo(facts: PlayedVideo, start: number, onChange: () => void) {
  const { live, loadingMs } = facts;
  const length = live ? Infinity : facts.durationSec;
  let state: State = "cued";
  let [position, since] = [Math.min(start, length), 0];
  let isHeldBack = facts.needsTap;
  let timer: ReturnType<typeof setTimeout>;

  const time = () =>
    state === "playing"
      ? Math.min(length, position + (performance.now() - since) / 1000)
      : position;

  function enter(next: State, from = time(), waitMs = loadingMs): void {
    clearTimeout(timer);
    [position, since, state] = [from, performance.now(), next];
    if (next === "buffering") timer = setTimeout(() => enter("playing"), waitMs);
    if (next === "playing" && !live)
      timer = setTimeout(() => enter("ended", length), (length - from) * 1000);
    onChange();
  }

  function play(): void {
    if (isHeldBack || state === "playing" || state === "buffering") return;
    if (state === "paused") enter("playing");
    else enter("buffering", state === "ended" ? 0 : position);
  }

  return {
    ...facts,
    time,
    play,
    state: () => state,
    pause: () => (state === "playing" || state === "buffering") && enter("paused"),

    /** One that is cued or over starts to play by that. */
    seek(to: number): void {
      const next = state === "paused" || isHeldBack ? state : "buffering";
      enter(next, Math.min(Math.max(0, to), length));
    },

    tap(): void {
      isHeldBack = false;
      play();
    },

    /** The line is slow: the picture stands still for so long. */
    stall: (ms: number) => state === "playing" && enter("buffering", time(), ms),

    end: () => clearTimeout(timer),
  };
}
