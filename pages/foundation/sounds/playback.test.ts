/*
 * Checks which file and volume a media element gets for an event, when the same event may sound
 * again, and how long a caller may be kept waiting for the end. Time is faked, and each test
 * imports the playback module anew.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { DEFAULT_SOUNDS, type SoundSettings } from "../../../bridge/sounds";

beforeEach(() => {
  vi.useFakeTimers();
  // The settings and the times of the last starts live in module variables; without this, a login
  // in one test could hold back the login of the next.
  vi.resetModules();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

async function aPage(changes: Partial<SoundSettings> = {}) {
  const play = vi.spyOn(HTMLMediaElement.prototype, "play").mockResolvedValue();
  const sounds = await import("./playback");
  sounds.setSoundSettings({ ...DEFAULT_SOUNDS, ...changes });
  // The mock's contexts are the `this` of each call, here the audio elements themselves.
  const started = () => play.mock.contexts as HTMLMediaElement[];
  const heard = () => started().map(({ src, volume }) => [src.split("/").at(-1), volume]);
  return { ...sounds, play, started, heard };
}

test.each<[Partial<SoundSettings>, unknown[]]>([
  [{ login: "lowGlow", volume: 50 }, [["login-low-glow.ogg", 0.5]]],
  [{ login: "none" }, []],
  [{ enabled: false }, []],
  [{ volume: 0 }, []],
])("with %j signing in sounds as %j", async (changes, expected) => {
  const { playSound, heard } = await aPage(changes);
  playSound("login");
  expect(heard()).toEqual(expected);
});

test("an event does not repeat within 800 ms, and holds no other back", async () => {
  const { playSound, heard } = await aPage();
  playSound("login");
  // One millisecond short of the limit. The refused repeat does not renew the time, so the next
  // login counts from the first.
  vi.advanceTimersByTime(799);
  playSound("login");
  playSound("logout");
  vi.advanceTimersByTime(1);
  playSound("login");
  expect(heard().map(([file]) => file)).toEqual([
    "login-duskwing.ogg",
    "logoff-goodbye-soft.ogg",
    "login-duskwing.ogg",
  ]);
});

test.each([
  ["ends", 1000],
  ["cannot start", 0],
  ["never ends", 3000],
])("the wait for a sound that %s is over after %i ms", async (fate, ms) => {
  const { playSoundToEnd, play, started } = await aPage();
  if (fate === "cannot start") play.mockRejectedValue(new Error("no output"));
  if (fate === "ends") setTimeout(() => started()[0]?.dispatchEvent(new Event("ended")), ms);

  const began = Date.now();
  const waited = playSoundToEnd("logout").then(() => Date.now() - began);
  await vi.runAllTimersAsync();
  expect(await waited).toBe(ms);
});
