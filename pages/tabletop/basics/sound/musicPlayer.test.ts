import { act, renderHook } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { MusicState } from "../../../../bridge/records/tabletop/TableState";
import { idOf } from "../../../../tests/tabletopRecords";
import { localNow } from "../clock";
import { useMusicPlayer } from "./musicPlayer";
import { useMyAudio } from "./myAudio";

/** As a browser has it, without the sound. */
class Player extends EventTarget {
  static all: Player[] = [];
  static refusal: Error | null = null;
  src = "";
  duration = Number.NaN;
  currentTime = 0;
  volume = 1;
  loop = false;
  paused = true;
  ended = false;
  error = null;
  constructor() {
    super();
    Player.all.push(this);
  }
  async play() {
    // Thrown inside an async method, this becomes a rejected promise, as the player expects of a
    // refused start.
    if (Player.refusal) throw Player.refusal;
    // A browser starts an ended track from the top. Thus a wrong call of play would show as 0
    // where a test expects 60.
    if (this.ended) this.currentTime = 0;
    this.paused = false;
  }
  pause() {
    this.paused = true;
  }
  removeAttribute() {
    this.src = "";
  }
  load() {}
}

const newest = () => Player.all.at(-1) ?? new Player();

beforeEach(() => {
  Object.assign(Player, { all: [], refusal: null });
  vi.stubGlobal("Audio", Player);
  vi.useFakeTimers();
  return () => vi.unstubAllGlobals();
});

const TRACK = { id: idOf(1), title: "Rain", fileId: idOf(2), durationSec: 60 };

/** It has played for so many seconds, by a server whose clock is an hour ahead. */
const playedFor = (seconds: number, changes: Partial<MusicState> = {}): MusicState => ({
  trackId: TRACK.id,
  playing: true,
  position: 0,
  startedAt: localNow() + AHEAD_MS - seconds * 1000,
  volume: 1,
  loop: false,
  ...changes,
});
/**
 * The same hour is in `startedAt` and in the offset given to the hook, so it cancels out: position
 * 10, played for 42 seconds, gives 52.
 */
const AHEAD_MS = 3_600_000;
const TRACKS = [TRACK];

const listen = (music: MusicState | null) =>
  renderHook((now) => useMusicPlayer(now, TRACKS, AHEAD_MS), { initialProps: music });

// The limit is 1.5 seconds: 1.4 behind stays, 1.6 jumps. In a loop of 60, 120.5 comes to 0.5,
// which is 59 from 59.5 one way but only 1 the other.
test.each<
  [
    what: string,
    seconds: number,
    has: Partial<Player>,
    music: Partial<MusicState>,
    at: number,
    plays: boolean,
  ]
>([
  ["who comes late joins in", 42, {}, { position: 10 }, 52, true],
  ["a little behind stays so", 30, { currentTime: 28.6 }, {}, 28.6, true],
  ["far behind jumps", 30, { currentTime: 28.4 }, {}, 30, true],
  ["a loop goes on from its start", 130, {}, { loop: true }, 10, true],
  ["its two ends are near each other", 120.5, { currentTime: 59.5 }, { loop: true }, 59.5, true],
  ["any other rests at its end", 130, {}, {}, 60, false],
  ["also where it has ended a little early", 59, { currentTime: 60, ended: true }, {}, 60, false],
  ["what is paused waits where it is", 30, {}, { playing: false, position: 7 }, 7, false],
])("%s", (_, seconds, has, music, at, plays) => {
  // Without music the player is made but idle, so its state can be set before the first pass.
  const { rerender } = listen(null);
  Object.assign(newest(), { duration: 60, ...has });
  rerender(playedFor(seconds, music));
  const { currentTime, paused, src } = newest();
  expect([currentTime, !paused, src]).toEqual([at, plays, `nimbro-media://campfire/${idOf(2)}`]);
});

test("the table's volume and mine both count, and the clock of the computer does not", () => {
  const { result } = renderHook(useMyAudio);
  listen(playedFor(10, { volume: 0.5 }));
  // 0.5 of the table times my usual 0.8.
  expect(newest().volume).toBe(0.4);
  act(() => result.current[1]({ volume: 0.8, muted: true }));
  expect(newest().volume).toBe(0);

  // Moves only the date. The pass after five seconds must still find 10 + 5.
  vi.setSystemTime(0);
  vi.advanceTimersByTime(5000);
  expect(newest().currentTime).toBe(15);
});

test("only one player sounds at a time, none after the table, and a paused one rests", async () => {
  const { rerender, unmount } = listen(playedFor(10));
  const playing = () => Player.all.filter(({ paused }) => !paused).length;
  expect(playing()).toBe(1);
  rerender(playedFor(10, { playing: false }));
  expect([playing(), vi.getTimerCount()]).toEqual([0, 0]);
  rerender(playedFor(10));
  unmount();
  expect([playing(), vi.getTimerCount(), newest().src]).toEqual([0, 0, ""]);
});

test("a file that nothing can play is loaded again, ever more seldom", () => {
  listen(playedFor(10, { loop: true }));
  const load = vi.fn();
  // The first load is over by now, so only repeats are counted. They come at 5, 15 and 35 seconds;
  // the next would be due at 75.
  Object.defineProperty(newest(), "src", { set: load });
  Object.assign(newest(), { error: new Error("No sound") });
  vi.advanceTimersByTime(60_000);
  expect(load).toHaveBeenCalledTimes(3);
});

test("where the system wants a press first, one starts the music, unless it has been paused", async () => {
  Player.refusal = new DOMException("Press first", "NotAllowedError");
  const { result, rerender } = listen(playedFor(10));
  // Lets the refusal arrive before `blocked` is read.
  await act(async () => {});
  expect(result.current.blocked).toBe(true);
  rerender(playedFor(10, { playing: false }));
  expect(result.current.blocked).toBe(false);
  rerender(playedFor(10));
  await act(async () => {});
  Player.refusal = null;
  await act(async () => result.current.resume());
  expect([result.current.blocked, newest().paused]).toEqual([false, false]);
});
