/*
 * Drives the app settings through a host whose calls are held open, so that each answer comes when
 * the test chooses. A change shows at once, laid over whatever the host last confirmed, and stays
 * or goes when its own answer arrives. The calls to the host are held before the step that sets
 * them off, and what `shown` reads afterwards is the store itself.
 */
import { expect, test } from "vitest";
import type { AppSettings } from "../../bridge/records/AppSettings";
import { DEFAULT_SOUNDS } from "../../bridge/sounds";
import { host, settle } from "../../tests/pages/host";
import { aSession } from "../../tests/pages/signIn";
import { someAppSettings } from "../../tests/records";
import { startSession } from "./answers/session";
import { changeAppSettings, startAppSettings, useAppSettings } from "./appSettings";

const STORED = someAppSettings();
const QUIETER = { ...STORED, sounds: { ...DEFAULT_SOUNDS, volume: 40 } };

const shown = () => useAppSettings.getState();

test.each([
  { isFirstTaken: true, isSecondTaken: true },
  { isFirstTaken: true, isSecondTaken: false },
  { isFirstTaken: false, isSecondTaken: true },
])(
  "of two quick changes each stays or goes by itself, also when the session ends: %o",
  async ({ isFirstTaken, isSecondTaken }) => {
    const load = host.holds("app.getSettings");
    const stop = startAppSettings();
    await load(STORED);

    // Only the volume goes out here; the second change waits its turn, as calls go one at a time.
    const answerFirst = host.holds("app.setSettings");
    await settle(() => void changeAppSettings({ sounds: { volume: 40 } }));
    void changeAppSettings({ sounds: { dndSilence: false }, closeToTray: false });
    const both = (old: AppSettings) => ({
      ...old,
      sounds: { ...old.sounds, dndSilence: false },
      closeToTray: false,
    });
    expect(shown()).toEqual(both(QUIETER));

    const answerSecond = host.holds("app.setSettings");
    // Starts a session and ends it at once. The settings hang on a signal that does not abort, so
    // both changes must outlive this.
    startSession(aSession())();
    // A null answer is a refusal: the volume falls back to that of `STORED`, while the second
    // change still lies on top.
    const afterFirst = isFirstTaken ? QUIETER : STORED;
    await answerFirst(isFirstTaken ? QUIETER : null);
    expect(shown()).toEqual(both(afterFirst));

    await answerSecond(isSecondTaken ? both(afterFirst) : null);
    expect(shown()).toEqual(isSecondTaken ? both(afterFirst) : afterFirst);
    stop();
  },
);

test("no late answer undoes a change, nor an accent that was heard since", async () => {
  const load = host.holds("app.getSettings");
  const stop = startAppSettings();
  const answer = host.holds("app.setSettings");
  // Made before the first load has answered: there is nothing to show it on yet, so it has to be
  // laid over `STORED` once that arrives.
  void changeAppSettings({ theme: "dark" });
  await load(STORED);
  expect(shown()?.theme).toBe("dark");

  await host.sends({ type: "appearance", accent: "violet", dark: true });
  // This answer still carries the accent of `STORED`, and must not put it back over the violet
  // heard meanwhile.
  await answer({ ...STORED, theme: "dark" });
  expect(shown()).toEqual({ ...STORED, theme: "dark", accent: "violet" });
  stop();
});
