/*
 * Pins down what watchSyncStep tells a player and which status it answers. The table and the
 * autoplay test take single steps, each with a memory of its own, and compare the commands and the
 * status as one text. The last two tests carry one memory through many steps and feed the seeks
 * back into a simulated player, because learning the lag and running out of tries show only over
 * time.
 */
import { expect, test } from "vitest";
import type { WatchAction, WatchState } from "../../../../bridge/records/Watch";
import type { PlayerReport } from "./report";
import { watchSyncStep } from "./sync";
import { newSyncMemory, noteWatchChange, type SyncMemory } from "./syncMemory";

/**
 * Only the distance of the memory's times from this counts. The server's clock is a separate one
 * and stays at 0.
 */
const NOW = 100_000;

interface Case {
  watch?: Partial<WatchState>;
  report?: Partial<PlayerReport>;
  memory?: Partial<SyncMemory>;
  /** Somebody has just done this. */
  last?: WatchAction;
  /**
   * Turned round into neverMute: only here may a step mute the player.
   */
  inBrowser?: boolean;
}

/** A video of 100 s that plays at its 50th second, on a player that is right there. */
function step({ watch, report, memory, last, inBrowser = false }: Case) {
  // A fresh copy for each case, since a step changes its memory.
  const kept = { ...newSyncMemory(), ...memory };
  // Also wipes the times of the last seek and press, so it would undo those that a case sets in
  // its memory.
  if (last) noteWatchChange(kept, { last: { userId: "", action: last } });
  const { commands, status } = watchSyncStep({
    watch: { live: false, playing: true, position: 50, at: 0, durationSec: 100, ...watch },
    serverNow: 0,
    report: { state: "playing", time: 50, duration: 0, muted: false, ...report },
    memory: kept,
    neverMute: !inBrowser,
    now: NOW,
  });
  // Three decimals hide rounding noise, and the plus sign drops the zeros at the end, so 50.400
  // reads 50.4.
  const words = commands.map((command) =>
    command.cmd === "seek" ? `seek ${+command.to.toFixed(3)}` : command.cmd,
  );
  return [...words, status].join(", ");
}

// The numbers sit close to the limits. At 48.85 the player is 1.15 s off, within 1.2; at 48 it is
// sent to 50 plus 0.4 for the time lost. After a skip 1 s is enough, as the limit is then 0.3, and
// 0.2 is added. A cued player counts as moving from 49.5 to 50, but not by 0.1 s or by 3 s. With
// 100 s in all, 99.8 is the end: a player at 95 is paused, while one at 98 may finish.
test.each<[string, Case, string]>([
  ["in step", { report: { time: 48.85 } }, "sync"],
  ["behind", { report: { time: 48 } }, "seek 50.4, catching"],
  ["ahead", { report: { time: 52 } }, "seek 50, catching"],
  [
    "behind, just sent on",
    { report: { time: 48 }, memory: { lastSeekAt: NOW - 2500 } },
    "catching",
  ],
  ["behind when somebody skips", { report: { time: 49 }, last: "forward" }, "seek 50.2, catching"],
  [
    "stopped when somebody presses play",
    { report: { state: "paused", time: 49 }, last: "play" },
    "seek 50.2, play, catching",
  ],
  ["right there when control changes", { report: { time: 49 }, last: "control" }, "sync"],
  ["not loaded yet", { report: { state: "unstarted", time: 0 }, last: "play" }, "play, catching"],
  ["loaded and far off", { report: { state: "cued", time: 0 } }, "seek 50, play, catching"],
  ["loading", { report: { state: "buffering", time: 45 } }, "catching"],
  ["loading at another place", { report: { state: "buffering", time: 44 } }, "seek 50, catching"],
  ["moving, whatever it says", { report: { state: "cued" }, memory: { lastTime: 49.5 } }, "sync"],
  ["hardly moving", { report: { state: "cued" }, memory: { lastTime: 49.9 } }, "play, catching"],
  ["after a jump", { report: { state: "cued" }, memory: { lastTime: 47 } }, "play, catching"],
  [
    "between two reports",
    { report: { state: "cued" }, memory: { lastTime: 50, wasMoving: true } },
    "sync",
  ],

  ["paused for everyone", { watch: { playing: false } }, "pause, paused"],
  [
    "paused for everyone, told just before",
    { watch: { playing: false }, memory: { lastPlayAt: NOW - 1000 } },
    "paused",
  ],
  [
    "paused elsewhere",
    { watch: { playing: false }, report: { state: "paused", time: 50.6 } },
    "seek 50, paused",
  ],
  [
    "ready, but elsewhere",
    { watch: { playing: false }, report: { state: "cued", time: 49 } },
    "seek 50, pause, paused",
  ],

  ["at the end", { watch: { position: 99.8 }, report: { time: 95 } }, "pause, ended"],
  ["about to finish", { watch: { position: 99.8 }, report: { time: 98 } }, "ended"],
  ["over a little early", { watch: { position: 98 }, report: { state: "ended" } }, "ended"],
  [
    "at the end that only the player knows",
    { watch: { position: 70, durationSec: null }, report: { state: "paused", duration: 60 } },
    "ended",
  ],
  [
    "without a length",
    { watch: { position: 9999, durationSec: 0 }, report: { time: 9999 } },
    "sync",
  ],

  ["live", { watch: { live: true }, report: { time: 7 } }, "sync"],
  [
    "live, stopped",
    { watch: { live: true }, report: { state: "paused", time: 7 } },
    "play, catching",
  ],
  ["live, paused for everyone", { watch: { live: true, playing: false } }, "pause, paused"],
])("a player that is %s", (_, about, expected) => {
  expect(step(about)).toBe(expected);
});

// The step adds its own try first, so 2 becomes the third, at which a browser mutes, and 7 the
// eighth, at which a press is needed. Sound heard before rules out muting.
test("a player that won't start is muted in a browser, and else waits for a press", () => {
  const report = { state: "cued" } as const;
  const tries = (playTries: number, rest: Partial<SyncMemory> = {}) => ({
    report,
    memory: { playTries, ...rest },
  });
  expect([
    step({ ...tries(2), inBrowser: true }),
    step({ ...tries(2, { heardSound: true }), inBrowser: true }),
    step(tries(2)),
    step(tries(6)),
    step(tries(7)),
    step({ ...tries(7), watch: { live: true } }),
  ]).toEqual([
    "volume, play, blocked",
    "play, catching",
    "play, catching",
    "play, catching",
    "play, blocked",
    "play, blocked",
  ]);
});

// With 3 s per jump, the first goes to 50.4 and is ready when the video is at 53. The 2.6 s
// missing become the lag, so the second aims at 53 + 2.6 + 0.4 = 56, which is right when it is
// ready at second 6.
test.each([2, 3, 6])("a player that takes %s s to jump does not jump on and on", (jumpSec) => {
  const memory = newSyncMemory();
  let [time, readyAt, jumps] = [0, 0, 0];
  for (let now = 0; now < 120; now += 0.5) {
    // Until then it reports buffering, and its time stands still.
    const isReady = now >= readyAt;
    const { commands } = watchSyncStep({
      watch: { live: false, playing: true, position: 50, at: 0, durationSec: 3600 },
      serverNow: now * 1000,
      report: { state: isReady ? "playing" : "buffering", time, duration: 0, muted: false },
      memory,
      neverMute: true,
      now: now * 1000,
    });
    if (isReady) time += 0.5;
    for (const command of commands) {
      if (command.cmd !== "seek") continue;
      // Replaces the half second just added: the player is at the new place at once but plays from
      // there only later.
      [time, readyAt] = [command.to, now + jumpSec];
      jumps++;
    }
  }
  expect(jumps).toBeLessThan(4);
  // The video began at 50 and has run for 120 s.
  expect(Math.abs(time - 170)).toBeLessThan(1.2);
});

// Tries come every 2 s, as a press holds back the next for 1.5 s and steps are 0.5 s apart. The
// eighth, at 14 s, brings "blocked". The time gains 2 s with each jump, which would pass for
// playing and reset the tries if notePlaying didn't ignore the first second after a seek.
test("a player that only jumps along with the video waits for a press", () => {
  const memory = newSyncMemory();
  const statuses = new Set<string>();
  let time = 0;
  for (let now = 0; now < 30_000; now += 500) {
    const { commands, status } = watchSyncStep({
      watch: { live: false, playing: true, position: 50, at: 0, durationSec: 3600 },
      serverNow: now,
      report: { state: "cued", time, duration: 0, muted: false },
      memory,
      neverMute: true,
      now,
    });
    for (const command of commands) if (command.cmd === "seek") time = command.to;
    statuses.add(status);
  }
  // A set keeps the order of first appearance, so this also shows that "catching" came first.
  expect([...statuses]).toEqual(["catching", "blocked"]);
});
