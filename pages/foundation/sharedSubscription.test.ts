import { expect, test, vi } from "vitest";
import { sharedSubscription } from "./sharedSubscription";

test("one subscription serves all listeners, and ends with the last", () => {
  const source = new Set<(value: string) => void>();
  const subscribe = sharedSubscription<string>((listener) => {
    source.add(listener);
    return () => source.delete(listener);
  });
  const listener = vi.fn();
  const [first, second] = [subscribe(listener), subscribe(listener)];
  for (const tell of source) tell("both");
  first();
  first();
  for (const tell of source) tell("one");
  expect([source.size, listener.mock.calls.flat()]).toEqual([1, ["both", "both", "one"]]);
  second();
  expect(source.size).toBe(0);
});
