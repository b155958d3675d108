import { expect, test, vi } from "vitest";
import { oncePointerRests } from "./pointerRest";

const [MOVE, PRESS, RELEASE] = ["pointermove", "pointerdown", "pointerup"];

test.each([
  ["at rest", [], 300],
  ["on its way", [MOVE, MOVE], 700],
  ["pressed for long", [PRESS, null, null, RELEASE], 1100],
  ["never still", Array(20).fill(MOVE), 2000],
])("what moves the page waits for a pointer that is %s", (_, happens, waited) => {
  vi.useFakeTimers();
  const start = performance.now();
  const act = vi.fn(() => performance.now() - start);
  oncePointerRests(act);
  for (const type of happens) {
    vi.advanceTimersByTime(200);
    if (type) window.dispatchEvent(new PointerEvent(type, { buttons: type === PRESS ? 1 : 0 }));
  }
  vi.runAllTimers();
  expect(act.mock.results).toEqual([{ type: "return", value: waited }]);
});
