/*
 * Plays closes, quits, shutdowns and tray clicks on a simulated desktop, and checks whether the
 * window hides, the page is asked for its goodbye, or the app ends. Each test begins with `open`,
 * which loads the host's modules anew, because quitting.ts holds its `quitting` flag at module
 * level. Timers are fake, so waits pass only when a test advances them.
 */
import { afterEach, expect, test, vi } from "vitest";
import { EVENT_CHANNEL } from "../../../bridge/contract";

/** A fresh host with its window open. Without a `tray` the desktop has no place for the icon. */
async function open({ isMac = false, tray = true, hidden = false } = {}) {
  // `doMock` isn't hoisted: it reaches only what is imported after it, so the host's modules are
  // imported below and not at the top.
  vi.resetModules();
  vi.doMock("../basics/platform", () => ({ isMac, isWindows: false }));
  const { system } = await import("../../../dev/shell/system");
  const { BrowserWindow } = await import("electron");
  const { createWindow } = await import("../windows/createWindow");
  const { goodbyeDone, goodbyeFirst } = await import("./goodbye");
  const { installQuitRules, shouldHideOnClose, watchShutdown } = await import("./quitting");
  const { updateTray } = await import("./tray");

  vi.useFakeTimers();
  vi.spyOn(console, "error").mockImplementation(() => {});
  system.setTrayArea(tray);
  system.becomeReady();
  installQuitRules({ isOpen: () => true });
  createWindow({ shouldHideOnClose, goodbyeFirst, watchShutdown }, { hidden });
  updateTray();
  await vi.runAllTimersAsync();

  return {
    system,
    visible: () => system.windows().map((window) => window.visible),
    openAnother: () => new BrowserWindow(),
    // Goes by the window's place among all windows; a place with no window does nothing.
    answerFrom(index: number) {
      const window = BrowserWindow.getAllWindows()[index];
      if (window) goodbyeDone(window.webContents);
    },
  };
}

afterEach(() => vi.useRealTimers());

test("closing hides the window in the tray, which brings it back", async () => {
  const { system, visible } = await open();
  system.closeWindow();
  expect(visible()).toEqual([false]);
  system.pressTray();
  expect(visible()).toEqual([true]);
});

test("when the mark of quitting is taken back, closing hides and the goodbye plays again", async () => {
  const { system, visible } = await open();
  // Imported after `open`, so that this is the copy whose flag the installed rules read.
  const { markQuitting, unmarkQuitting } = await import("./quitting");
  markQuitting();
  unmarkQuitting();
  system.closeWindow();
  system.quit();
  expect([visible(), system.sent(EVENT_CHANNEL).at(-1)]).toEqual([
    [false],
    { type: "app:goodbye" },
  ]);
});

test("on macOS closing hides the window, with or without an icon", async () => {
  const { system, visible } = await open({ isMac: true, tray: false });
  system.closeWindow();
  vi.runAllTimers();
  expect(visible()).toEqual([false]);
});

test.each([
  [true, false],
  [false, true],
])("started hidden, with a tray: %s; the window shows: %s", async (tray, shows) => {
  // With no icon to bring it back, the window shows although it was to start hidden.
  const { visible } = await open({ tray, hidden: true });
  expect(visible()).toEqual([shows]);
});

test("quitting waits for the goodbye of the page that was asked", async () => {
  const { system, visible, openAnother, answerFrom } = await open();
  openAnother();
  // Comes before the page was asked, so it doesn't count for the quit below.
  answerFrom(0);
  system.chooseInTray("Quit Nimbro");
  expect(system.sent(EVENT_CHANNEL).at(-1)).toEqual({ type: "app:goodbye" });

  answerFrom(1);
  expect(visible()).toEqual([false, false]);
  answerFrom(0);
  expect(system.hasQuit()).toBe(true);
});

test("without a tray closing says goodbye, and a silent page is cut off", async () => {
  const { system, visible } = await open({ tray: false });
  system.closeWindow();
  // 2499 + 1 ms: the page has 2500 ms to answer.
  vi.advanceTimersByTime(2499);
  expect(visible()).toEqual([false]);
  vi.advanceTimersByTime(1);
  expect(system.hasQuit()).toBe(true);
});

test.each([
  ["quit", "quit"],
  ["shutDown", "quit"],
  ["endSession", "closeWindow"],
] as const)("after %s, %s ends the app at once", async (first, second) => {
  // No page answers and no timer is advanced here, so a quit that still waited for a goodbye would
  // fail.
  const { system } = await open();
  system[first]();
  system[second]();
  expect(system.hasQuit()).toBe(true);
});

test("after a shutdown that was called off, closing still only hides", async () => {
  const { system, visible } = await open();
  // This drops the goodbye but leaves `quitting` unset, so `shouldHideOnClose` still holds.
  system.shutDown();
  system.closeWindow();
  expect([system.hasQuit(), visible()]).toEqual([false, [false]]);
});
