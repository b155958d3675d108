/*
 * Checks the list of screens and windows, the sound support of each platform, and how long a
 * choice of screen holds. The tests choose through the bridge and then read the choice with
 * pickedScreen, as a capture would.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type Platform, PNG, startDesktop, unchecked } from "../../../tests/host/desktop";

const SCREEN = { id: "screen:0:0", name: "Nimbro" };
/**
 * The name only begins with the app's name, so this window must stay in the list, while the one
 * called just "Nimbro" is left out.
 */
const NOTES = { id: "window:7:0", name: "Nimbro notes", thumbnail: PNG, icon: PNG };

async function start(platform: Platform = "win32", release = "") {
  // The mock has to be in place before startDesktop, so that the code loaded after it sees this
  // system release.
  vi.doMock("node:os", async (load) => ({ ...(await load<object>()), release: () => release }));
  const { system, nimbro } = await startDesktop(platform);
  system.setCaptureSources([SCREEN, { id: "window:3:0", name: "Nimbro" }, NOTES]);
  const { pickedScreen } = await import("../desktop/screenSources");
  const picked = () => pickedScreen().then((pick) => pick && [pick.source.id, pick.sound]);
  return { system, calls: nimbro.calls, picked };
}

// Without this, a faked clock or release would carry over into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.doUnmock("node:os");
});

test("the listing leaves out the app's own windows, and is empty when it fails", async () => {
  const { system, calls, picked } = await start();
  expect(await calls.screenSources()).toEqual([
    { ...SCREEN, kind: "screen", thumbnail: "", icon: null },
    { ...NOTES, kind: "window" },
  ]);
  // Null makes the listing fail. The window from the earlier list can still be chosen and picked
  // afterwards.
  system.setCaptureSources(null);
  expect(await calls.screenSources()).toEqual([]);
  await calls.chooseScreen(NOTES.id);
  expect(await picked()).toEqual([NOTES.id, false]);
});

// Sound goes with the pick only on Windows, and only for a wish of exactly true. On macOS the
// border is release 23.2: 23.1.9 has no support and 23.2.0 has "app", where the pick itself still
// carries no sound.
test.each([
  ["win32", "10.0.26100", true, "system", true],
  ["win32", "10.0.26100", "yes", "system", false],
  ["darwin", "23.1.9", true, "none", false],
  ["darwin", "23.2.0", true, "app", false],
  ["darwin", "24.0.0", true, "app", false],
  ["linux", "24.0.0", true, "none", false],
] as const)("on %s %s a wish for sound of %j", async (platform, release, wish, support, sound) => {
  const { calls, picked } = await start(platform, release);
  await calls.chooseScreen(SCREEN.id, unchecked(wish));
  expect([await calls.screenSound.support(), await picked()]).toEqual([
    support,
    [SCREEN.id, sound],
  ]);
});

test("a choice serves one capture within 15 seconds, and a bad id leaves it alone", async () => {
  const { calls, picked } = await start();
  // Only the performance clock is faked, so timers and promises run as usual.
  vi.useFakeTimers({ toFake: ["performance"] });
  expect(await calls.chooseScreen(SCREEN.id)).toBe(true);
  // These ids have no name, a slash, an unknown kind and 101 characters after the colon.
  for (const id of ["screen:", "screen:a/b", "tab:1", `window:${"1".repeat(101)}`]) {
    expect(await calls.chooseScreen(id)).toBe(false);
  }
  // At exactly 15 seconds the choice still counts, and the first pick uses it up. One millisecond
  // more, below, and it is gone.
  vi.advanceTimersByTime(15_000);
  expect([await picked(), await picked()]).toEqual([[SCREEN.id, false], null]);

  await calls.chooseScreen(SCREEN.id);
  vi.advanceTimersByTime(15_001);
  expect(await picked()).toBeNull();
  // A well-formed id of a window that doesn't exist leads to no pick.
  await calls.chooseScreen("window:closed");
  expect(await picked()).toBeNull();
});
