/*
 * Follows the marks that a hop puts on elements, on a fake clock. `show` builds the elements and
 * returns a reader that names those marked at that moment, with their index. The times of past
 * hops outlive a test, so the two tests use different ids.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { hopping, queueHop, setHopsOn } from "./hops";

beforeEach(() => void vi.useFakeTimers());

/** Gives those that hop just now. */
function show(...ids: string[]) {
  const faces = ids.map((id) => {
    const face = document.createElement("i");
    for (const [name, value] of Object.entries(hopping(id))) face.setAttribute(name, value);
    return face;
  });
  document.body.replaceChildren(...faces);
  return () =>
    faces.flatMap((face, index) => (face.matches("[data-hops]") ? `${ids[index]} ${index}` : []));
}

test("of a burst the last one hops, wherever it is shown, and again after four seconds", () => {
  const hops = show("cx:a", "b", "cx:a");
  queueHop("b");
  vi.advanceTimersByTime(469);
  queueHop("cx:a");
  vi.advanceTimersByTime(469);
  expect(hops()).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(hops()).toEqual(["cx:a 0", "cx:a 2"]);
  vi.advanceTimersByTime(1000);
  expect(hops()).toEqual([]);

  // 1000 + 2529 + 470 is 3999 ms after the last hop, one too few; the next try comes at 4469.
  vi.advanceTimersByTime(2529);
  queueHop("cx:a");
  vi.advanceTimersByTime(470);
  expect(hops()).toEqual([]);
  queueHop("cx:a");
  vi.advanceTimersByTime(470);
  expect(hops()).toHaveLength(2);
});

test("nothing hops for people who switch it off", () => {
  const hops = show("c");
  setHopsOn(false);
  // This one is dropped, not put off, so it doesn't hold back the later hop.
  queueHop("c");
  vi.advanceTimersByTime(470);
  expect(hops()).toEqual([]);
  setHopsOn(true);
  queueHop("c");
  vi.advanceTimersByTime(470);
  expect(hops()).toEqual(["c 0"]);
});
