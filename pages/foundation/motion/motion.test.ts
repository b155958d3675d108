/*
 * Runs the real observers on small pieces of markup, and looks at the copies, classes and delays
 * they leave in the page. `show` swaps the whole body in one go and waits until the observer has
 * seen it.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { startMotion } from "./motion";
import { startScrollbars } from "./scrollbars";

const { body } = document;
/**
 * Mutation records arrive in a microtask: this lets them through without moving the clock.
 */
const observed = () => vi.advanceTimersByTimeAsync(0);
const all = (selector: string) => [...body.querySelectorAll<HTMLElement>(selector)];

async function show(html: string): Promise<void> {
  body.innerHTML = html;
  await observed();
}

beforeEach(() => {
  vi.useFakeTimers();
  // Vitest calls the returned stop function after the test, so no observer lives on into the next.
  return startMotion();
});
afterEach(() => body.replaceChildren());

test.each([`class="menu" style="position: fixed"`, `class="folding"`])(
  "the closing copy of %s stands in for 220 ms, and can't be used, found or heard",
  async (how) => {
    await show(
      `<div id="it" ${how}><input type="radio" name="size"><video id="clip" src="a.webm" autoplay></video></div><p></p>`,
    );
    all("#it")[0]?.remove();
    await vi.advanceTimersByTimeAsync(219);
    // As the first child, the copy stands before the paragraph, where the original was.
    expect(all(".nim-leaving[inert][aria-hidden=true]:first-child")).toHaveLength(1);
    expect(all("[id], [name], [src], [autoplay]")).toEqual([]);
    await vi.advanceTimersByTimeAsync(1);
    expect(body.innerHTML).toBe("<p></p>");
  },
);

test.each([
  ["a menu in the flow of the page", `<div class="menu"></div>`],
  ["what only holds a menu", `<div><div class="menu" style="position: fixed"></div></div>`],
])("%s leaves no copy", async (_, html) => {
  await show(html);
  body.replaceChildren();
  await observed();
  expect(body.innerHTML).toBe("");
});

const ROW = `<div class="message"></div>`;
const SENDING = `<div class="message" data-pending="sending"></div>`;

// A rise lasts 260 ms. The delay is negative by the time already gone, so the new row starts in
// the middle of it.
test.each([
  ["100 ms into a rise goes on with it", SENDING, 100, ["-100ms"]],
  ["after the rise stays still", SENDING, 260, []],
  ["of one from the history stays still", ROW, 0, []],
  ["of two rows at once stays still", `<div>${SENDING}${SENDING}</div>`, 100, []],
])("a row that takes the place %s", async (_, before, ms, delays) => {
  await show(before);
  await vi.advanceTimersByTimeAsync(ms);
  await show(ROW);
  expect(all(".msg-rise").map((row) => row.style.animationDelay)).toEqual(delays);
  // After 100 ms, 160 of the rise are left, and 40 of grace: 200 until the class goes.
  await vi.advanceTimersByTimeAsync(200);
  expect(all(".msg-rise")).toEqual([]);
});

test("each scrollbar shows until 900 ms after its own last scroll", async () => {
  onTestFinished(startScrollbars());
  await show(`<p id="a"></p><p id="b"></p>`);
  const scrollThenWait = (selector: string, ms: number) => {
    for (const element of all(selector)) element.dispatchEvent(new Event("scroll"));
    vi.advanceTimersByTime(ms);
    return all(".is-scrolling").map(({ id }) => id);
  };
  expect(scrollThenWait("p", 899)).toEqual(["a", "b"]);
  // At 1798 ms the first has been hidden since 900, while the second, scrolled again at 899, stays
  // until 1799.
  expect(scrollThenWait("#b", 899)).toEqual(["b"]);
  expect(scrollThenWait("#a", 900)).toEqual([]);
});
