import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { WatchUpdate } from "../../../bridge/records/Watch";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { aSession } from "../../../tests/pages/signIn";
import { aCall, aCurrentCall, aUser, aWatch } from "../../../tests/records";
import { startSession } from "../../foundation/answers/session";
import { useCalls } from "../basics/store";
import { controlWatch, followWatch, react, startWatch, stopWatch, useWatching } from "./watching";

const CALL = aCall().id;

/** Sent at that time; without a number, nobody watches anything by then. */
const told = (serverNow: number, seq?: number): WatchUpdate => ({
  callId: CALL,
  watch: seq === undefined ? null : aWatch({ seq, title: `${seq} at ${serverNow}` }),
  serverNow,
});
const shown = () => useWatching.getState().watch?.title ?? null;
const hears = (...updates: WatchUpdate[]) =>
  host.sends(...updates.map((update) => ({ type: "watch:updated" as const, ...update })));

let ends: (() => void)[] = [];
beforeEach(async () => {
  ends = [startSession(aSession())];
  useCalls.setState({ current: aCurrentCall() });
  host.answers("watch.playerUrl", "https://server.test/watch/player");
  host.answers("watch.get", ok(told(1)));
  await settle(() => ends.push(followWatch(CALL)));
});
afterEach(() => {
  for (const end of ends.toReversed()) end();
});

test.each<[string, WatchUpdate[], string | null]>([
  ["an older state", [told(3, 8), told(2, 7)], "8 at 3"],
  ["the same state again", [told(2, 7), told(3, 7)], "7 at 3"],
  ["a new video after a stop", [told(2, 7), told(3), told(4, 1)], "1 at 4"],
  ["a state from before the stop", [told(2, 7), told(4), told(3, 8)], null],
  ["the stop before a new video", [told(2, 7), told(3), told(4, 1), told(3)], "1 at 4"],
  ["another call's", [told(2, 7), { ...told(3), callId: aUser().id }], "7 at 2"],
])("%s may come last", async (_, updates, title) => {
  await hears(...updates);
  expect(shown()).toBe(title);
});

test("what was missed without a line is asked for, and only what comes meanwhile is newer", async () => {
  await hears(told(2, 40));
  ends.push(followWatch(CALL));
  const answer = host.holds("watch.get");
  await host.sends({ type: "connection", connected: true });
  await hears(told(5, 2));
  await answer(ok(told(4, 1)));
  expect(shown()).toBe("2 at 5");
});

test("who comes back to the call finds its video there, until the server has answered", async () => {
  await hears(told(2, 7));
  ends.pop()?.();
  expect(shown()).toBeNull();
  const answer = host.holds("watch.get");
  ends.push(followWatch(CALL));
  expect(shown()).toBe("7 at 2");
  await answer(ok(told(4)));
  expect(shown()).toBeNull();
});

test("a question that could not be put is asked again", async () => {
  vi.useFakeTimers();
  host.answers("watch.get", NOT_REACHED);
  await settle(() => ends.push(followWatch(CALL)));
  host.answers("watch.get", ok(told(1, 3)));
  await settle(() => vi.advanceTimersByTime(3000));
  expect(shown()).toBe("3 at 1");
});

test("two quick presses reach the server in their order", async () => {
  await hears(told(2, 6));
  const answer = host.holds("watch.control");
  await settle(() => {
    void controlWatch("pause");
    void controlWatch("seek", 30);
    void stopWatch();
  });
  expect(host.calls("watch.control")).toEqual([[CALL, "pause", undefined]]);
  await answer(ok(told(2, 7)));
  expect(host.calls("watch.control").at(-1)).toEqual([CALL, "seek", 30]);
  expect(host.calls("watch.stop")).toEqual([[CALL]]);
});

test("a jump that waits for its turn is not made in the next video", async () => {
  await hears(told(2, 7));
  const answer = host.holds("watch.start");
  await settle(() => {
    void startWatch("youtu.be/fireflies02");
    void controlWatch("seek", 600);
  });
  await answer(ok({ ...told(3), watch: aWatch({ seq: 8, videoId: "fireflies02" }) }));
  expect(host.calls("watch.control")).toEqual([]);
});

test("a press that waits for its turn is not made for the next person", async () => {
  const answer = host.holds("watch.control");
  await settle(() => {
    void controlWatch("pause");
    void stopWatch();
  });
  ends.shift()?.();
  await answer(ok(told(2, 7)));
  expect(host.calls("watch.stop")).toEqual([]);
});

test("what goes wrong is told in the call that it concerns", async () => {
  const problem = () => useCalls.getState().current?.problem;
  host.answers("watch.react", NOT_REACHED);
  await settle(() => react("wow"));
  expect(problem()).toBeNull();

  host.answers("watch.start", ok({ ...told(2, 7), someoneNeedsUpdate: true }));
  await settle(() => startWatch("youtu.be/fireflies01"));
  expect(problem()).toBe("Someone in the call needs to update Nimbro to see this video.");
  await hears(told(3));
  expect(problem()).toBeNull();
  host.answers("watch.control", NOT_REACHED);
  await settle(() => controlWatch("play"));
  expect(problem()).toBe(NOT_REACHED.message);

  useCalls.setState({ current: aCurrentCall() });
  const answer = host.holds("watch.stop");
  await settle(() => void stopWatch());
  ends.pop()?.();
  await answer(NOT_REACHED);
  expect(problem()).toBeNull();
  expect(await startWatch("youtu.be/fireflies01")).toMatchObject({ message: "Not in a call." });
});
