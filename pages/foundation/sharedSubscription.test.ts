/*
 * Drives `sharedSubscription` from sources made by hand, to check when it subscribes and stops,
 * and who hears a value while listeners come and go.
 */
import { expect, test, vi } from "vitest";
import { sharedSubscription } from "./sharedSubscription";

test("one subscription serves all listeners, and ends with the last", () => {
  const source = new Set<(value: string) => void>();
  const subscribe = sharedSubscription<string>((listener) => {
    source.add(listener);
    return () => source.delete(listener);
  });
  const listener = vi.fn();
  // The same function twice makes two entries, so "both" is heard twice. Leaving twice by `first`
  // must not take the second entry along.
  const [first, second] = [subscribe(listener), subscribe(listener)];
  for (const tell of source) tell("both");
  first();
  first();
  for (const tell of source) tell("one");
  expect([source.size, listener.mock.calls.flat()]).toEqual([1, ["both", "both", "one"]]);
  second();
  expect(source.size).toBe(0);
});

test("a listener that throws, leaves or joins in a round costs the others nothing", () => {
  const reported = vi.spyOn(globalThis, "reportError").mockImplementation(() => {});
  let tell = (_value: string) => {};
  const subscribe = sharedSubscription<string>((listener) => {
    tell = listener;
    return () => {};
  });
  const heard: string[] = [];
  const listen = (name: string) => subscribe((value) => heard.push(`${name} ${value}`));
  const bug = new Error("A bug in a feature");

  // In round "one" the leaver is skipped by its `left` flag, and the joiner is only in the new
  // array, not the one being looped over. It first hears "two".
  const stopFaulty = subscribe(() => {
    stopFaulty();
    stopLeaver();
    listen("joiner");
    throw bug;
  });
  const stopLeaver = listen("leaver");
  listen("stayer");
  tell("one");
  tell("two");
  expect([heard, reported.mock.calls]).toEqual([
    ["stayer one", "stayer two", "joiner two"],
    [[bug]],
  ]);
});
