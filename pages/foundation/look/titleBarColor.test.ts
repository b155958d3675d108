/*
 * Checks which band and symbol colours reach the host for a stack of backgrounds, and when the
 * polling rests. `lay` fills the page, `start` fakes the clock, the focus and the hit test, and
 * `sent` reads what the host was told. `lay` has to come before time moves on, since the colours
 * are read from the page.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { host } from "../../../tests/pages/host";
import { startTitleBarColor } from "./titleBarColor";

const WHITE = "background-color: rgb(255, 255, 255)";
const sent = () => host.calls("window.setTitleBarColor");

/** The styles of what lies under the window buttons, the topmost first. */
function lay(...styles: string[]): void {
  document.body.innerHTML = styles.map((style) => `<div style="${style}"></div>`).join("");
}

function start(): void {
  vi.useFakeTimers();
  vi.spyOn(document, "hasFocus").mockReturnValue(true);
  // The first child counts as the topmost, wherever the point lies.
  document.elementsFromPoint = () => [...document.body.children];
  onTestFinished(startTitleBarColor());
}

test.each([
  [[WHITE], [["#ffffff", "#4A372B"]]],
  [["background-color: rgb(30, 25, 22)", WHITE], [["#1e1916", "#E8DCD2"]]],
  [["background-color: rgba(0, 0, 0, 0.5)", WHITE], [["#808080", "#E8DCD2"]]],
  [["background-color: rgb(0, 0, 0); opacity: 0.2", WHITE], [["#cccccc", "#4A372B"]]],
  [["background-color: rgb(0, 0, 0); visibility: hidden", WHITE], [["#ffffff", "#4A372B"]]],
  [["background-color: rgba(0, 0, 0, 0)"], []],
])("over %j the host hears %j, once", (styles, calls) => {
  lay(...styles);
  start();
  // In front the check runs every 250 ms, so four run here and the last three find nothing new.
  vi.advanceTimersByTime(1000);
  expect(sent()).toEqual(calls);
});

test("nothing runs while the page is hidden, and it catches up as it shows", () => {
  lay(WHITE);
  start();
  const setHidden = (hidden: boolean) => {
    vi.spyOn(document, "hidden", "get").mockReturnValue(hidden);
    document.dispatchEvent(new Event("visibilitychange"));
    return { timers: vi.getTimerCount(), sent: sent().length };
  };
  // No time passes here, so the call comes from the event itself.
  expect(setHidden(true)).toEqual({ timers: 0, sent: 0 });
  expect(setHidden(false)).toEqual({ timers: 1, sent: 1 });
});
