/*
 * Checks the host's side of screen sound, with a fake helper in place of the forked process.
 * `capture` starts a capture for a page and gives the means to speak as its helper, to read what
 * the helper was told, and to see what reached the page. The running capture outlives a test,
 * since capture.ts holds it at module level; destroying the windows afterwards ends it.
 */
import { EventEmitter } from "node:events";
import { app, BrowserWindow, utilityProcess } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { system } from "../../../../dev/shell/system";
import { unchecked } from "../../../../tests/host/desktop";
import { startScreenSound, stopScreenSound } from "./capture";

// Any other answer than "app" makes `startScreenSound` fail before it forks a helper.
vi.mock("./support", () => ({ screenSoundSupport: () => "app" }));

const FORMAT = { sampleRate: 48_000, channels: 2, float: true, scope: "app" };
const FAILED = { ok: false };
const START = { type: "start", sourceId: "window:7:0", nimbroPids: [process.pid] };
const STOP = { type: "stop" };

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  for (const window of BrowserWindow.getAllWindows()) window.destroy();
});

/** A page that captures sound, by a helper that does nothing of its own accord. */
function capture(window = new BrowserWindow()) {
  const told: unknown[] = [];
  const helper = Object.assign(new EventEmitter(), {
    postMessage: (message: unknown) => told.push(message),
    kill: vi.fn(),
  });
  // Has to be in place before `startScreenSound`, which forks and sends its start message before
  // it returns its promise. `Once` gives each capture a helper of its own, so that two can be told
  // apart.
  vi.spyOn(utilityProcess, "fork").mockReturnValueOnce(unchecked(helper));
  return {
    window,
    told,
    kill: helper.kill,
    answer: startScreenSound(window.webContents, START.sourceId),
    stop: () => stopScreenSound(window.webContents),
    says: (type: string, fields: object) => helper.emit("message", { type, ...fields }),
    exits: () => helper.emit("exit", 0),
    heard: () => system.sent("screen-sound:chunk", window),
    ends: () => system.sent("screen-sound:ended", window).length,
  };
}

test("a page gets its sound until it stops it, and a helper that stays is killed", async () => {
  const { answer, told, kill, says, stop, exits, heard, ends } = capture();
  says("format", { format: FORMAT });
  expect(await answer).toEqual({ ok: true, format: FORMAT });
  // Far beyond the 6000 ms that a format may take: its arrival has cleared that timer.
  vi.advanceTimersByTime(60_000);
  says("chunk", { data: new Uint8Array([1, 2]) });

  // Another page can't stop this capture, so the helper hears nothing new.
  stopScreenSound(new BrowserWindow().webContents);
  expect(told).toEqual([START]);
  // The second call finds nothing running and sends no second stop. A chunk that comes after it is
  // dropped.
  stop();
  stop();
  says("chunk", { data: new Uint8Array([3]) });
  expect([told, heard()]).toEqual([[START, STOP], [new Uint8Array([1, 2])]]);

  // 1499 + 1 ms: the helper has 1500 ms to exit by itself.
  vi.advanceTimersByTime(1499);
  expect(kill).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(kill).toHaveBeenCalledOnce();
  exits();
  expect(ends()).toBe(1);
});

test("a new capture ends the one before, whose page hears of it unless the new one is its own", async () => {
  const first = capture();
  const second = capture(first.window);
  expect([await first.answer, first.told]).toEqual([FAILED, [START, STOP]]);
  second.says("format", { format: FORMAT });
  // The page already owns the running capture, so the old helper's exit isn't reported to it. Both
  // captures share one window, and `ends` counts for that window.
  first.exits();
  expect([first.ends(), second.told]).toEqual([0, [START]]);

  const elsewhere = capture();
  // Here the running capture belongs to another page, so the old owner is told.
  second.exits();
  expect([second.ends(), elsewhere.ends(), elsewhere.told]).toEqual([1, 0, [START]]);
});

test("a capture that does not begin fails, and one that has begun outlives a complaint", async () => {
  const log = vi.spyOn(console, "warn").mockReturnValue();
  const silent = capture();
  vi.advanceTimersByTime(6000);
  expect([await silent.answer, silent.told]).toEqual([FAILED, [START, STOP]]);

  const broken = capture();
  broken.says("error", { message: "No permission" });
  expect([await broken.answer, broken.told]).toEqual([FAILED, [START, STOP]]);

  // A helper that exits by itself gets no stop message, but its page still gets both the failed
  // answer and the end.
  const gone = capture();
  gone.exits();
  expect([await gone.answer, gone.told, gone.ends()]).toEqual([FAILED, [START], 1]);

  const running = capture();
  running.says("format", { format: FORMAT });
  running.says("error", { message: "A hiccup" });
  expect(running.told).toEqual([START]);
  expect(log.mock.calls).toEqual([
    ["[screen sound]", "No permission"],
    ["[screen sound]", "A hiccup"],
  ]);
});

test("a capture ends with its page", () => {
  const leaving = [
    (window: BrowserWindow) => system.reloadPage(window),
    (window: BrowserWindow) => system.crashPage(window),
    (window: BrowserWindow) => window.destroy(),
  ];
  // Each round has a window and a helper of its own.
  for (const leave of leaving) {
    const { window, told, exits } = capture();
    // A link that leads out begins like any other, and the host does not let the page follow it.
    window.webContents.emit("did-start-navigation", { isMainFrame: true, isSameDocument: false });
    expect(told).toEqual([START]);
    leave(window);
    expect(told).toEqual([START, STOP]);
    exits();
  }
});

test("only what plays Nimbro's sound is kept out of a share, where that is known", () => {
  // With an audio service listed, only its process joins the host's own: 3, not 2. Without one,
  // every listed process counts, and the host's id, though listed too, appears once.
  const [page, sound] = [{ pid: 2 }, { pid: 3, serviceName: "audio.mojom.AudioService" }];
  const metrics = vi.spyOn(app, "getAppMetrics");
  for (const [processes, nimbroPids] of [
    [
      [page, sound],
      [process.pid, 3],
    ],
    [
      [{ pid: process.pid }, page],
      [process.pid, 2],
    ],
  ]) {
    metrics.mockReturnValue(unchecked(processes));
    expect(capture().told).toEqual([{ ...START, nimbroPids }]);
  }
});
