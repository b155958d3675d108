/*
 * Drives the overlay's store through host announcements and a controlled clock, and checks how
 * long toasts, key hints and problems stay. The waits stop a millisecond short of a limit or land
 * right on it, so a changed duration fails here.
 */
import { expect, onTestFinished, test } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { aToast, HIDDEN, OVER_GAME, startOverlayPage } from "../../../../tests/pages/overlay";
import { wait } from "../../../../tests/pages/person";
import { overlayInfo } from "../../../../tests/records";
import { showProblem, startOverlay, useOverlay } from "./overlay";

const comes = (...keys: string[]) =>
  host.announces(
    "overlay.onToast",
    ...keys.map((key) => aToast({ key, kind: key.startsWith("call") ? "call" : "message" })),
  );
const shown = () => useOverlay.getState().toasts.map(({ key }) => key);

test("of the newest four toasts, each stays for its full time after the last change", async () => {
  await startOverlayPage();
  await comes("a", "call", "b", "c", "b");
  // The second "b" moves the first to the front instead of adding another.
  expect(shown()).toEqual(["b", "c", "call", "a"]);
  await comes("d");
  expect(shown()).toEqual(["d", "b", "c", "call"]);

  await wait(5000);
  await host.announces("overlay.onClearToast", "unknown");
  await wait(999);
  // At 5999 ms the messages are about to go. The arrival of "e" starts the time anew for all of
  // them, so they are still there another 5999 ms later.
  await comes("e");
  await wait(5999);
  expect(shown()).toEqual(["e", "d", "b", "c"]);
  await comes("call");
  await wait(6000);
  expect(shown()).toEqual(["call"]);
  // The messages left after 6000 ms, which is itself a change. The call's 45,000 ms count from
  // then, not from its arrival.
  await wait(44_999);
  expect(shown()).toEqual(["call"]);
  await wait(1);
  expect(shown()).toEqual([]);
});

test("the keys are told each time the overlay comes up, and for each game", async () => {
  await startOverlayPage();
  const hints = () => useOverlay.getState().hints;
  const told = [hints()];
  for (const state of [
    { ...OVER_GAME, open: true },
    HIDDEN,
    OVER_GAME,
    { ...OVER_GAME, game: "Moss & Mortar" },
    { ...OVER_GAME, game: null, preview: true },
  ]) {
    // The hints are gone by now, so a true that follows comes from the new state.
    await wait(8000);
    expect(hints()).toBe(false);
    await host.announces("overlay.onState", state);
    told.push(hints());
  }
  expect(told).toEqual([true, false, false, true, true, true]);
});

test("a problem that is told again while it shows stays no longer", async () => {
  await startOverlayPage();
  const problem = () => useOverlay.getState().problem;
  await settle(() => showProblem("No window"));
  await wait(5000);
  await host.announces("overlay.onProblem", "No window");
  // 5000 and 1000 make 6000 ms since the first telling; the repeat added nothing.
  await wait(1000);
  expect(problem()).toBeNull();
  await host.announces("overlay.onProblem", "No window", "No line");
  await wait(5999);
  expect(problem()).toBe("No line");
});

test("settings that are told while the first are on their way are newer", async () => {
  const answer = host.holds("overlay.info");
  onTestFinished(startOverlay());
  await host.announces("overlay.onSettings", overlayInfo({ corner: "bottom-right" }));
  // The late answer must not overwrite the corner that was announced while it was on its way.
  await answer(overlayInfo());
  expect(useOverlay.getState().info?.settings.corner).toBe("bottom-right");
});
