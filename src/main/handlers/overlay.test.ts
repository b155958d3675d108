/*
 * Checks how stored overlay settings are loaded and how a page's changes to them are judged, saved
 * and announced. Both tests begin from FILE on disk and compare the result with LOADED.
 */
import { expect, test } from "vitest";
import { startDesktop, unchecked } from "../../../tests/host/desktop";

/**
 * Good and bad values are mixed on purpose: "no" is no boolean, 7 is no game name, and ads and
 * colour are unknown keys.
 */
const FILE = {
  openKey: "F13",
  muteKey: null,
  opacity: 40,
  popups: { friends: true, calls: "no", ads: true },
  offGames: [" Chess ", 7],
  seenGames: ["Go", "Chess"],
  colour: "red",
};

/**
 * What is left of FILE: opacity 40 stays and " Chess " is trimmed, while openKey F13 and the bad
 * popup choice give way to defaults.
 */
const LOADED = {
  enabled: true,
  openKey: "Shift+`",
  muteKey: null,
  voice: "full",
  corner: "top-left",
  opacity: 40,
  popups: { messages: true, calls: true, constellations: true, friends: true },
  offGames: ["Chess"],
  pinnedChat: null,
};

async function start() {
  const desktop = await startDesktop("win32", { "overlay.json": FILE });
  (await import("../desktop/overlay/settings")).loadOverlaySettings();
  return { ...desktop, overlay: desktop.nimbro.overlay };
}

test("the file is taken field by field, a change whole or not at all", async () => {
  const { overlay, system } = await start();
  // In the second change enabled is fine and opacity 39 is not, so a change applied in part would
  // show up below. The muteKey is refused because openKey already has that shortcut.
  for (const bad of [
    [],
    { enabled: false, opacity: 39 },
    { muteKey: "Shift+`" },
    { popups: { ads: true } },
    { offGames: Array(201).fill("Go") },
    { pinnedChat: "../chat" },
    { constructor: true },
  ]) {
    expect(await overlay.set(unchecked(bad))).toBeNull();
  }
  const { settings, games } = (await overlay.info()) ?? {};
  expect([settings, games, system.sent("overlay:settings")]).toEqual([LOADED, ["Go", "Chess"], []]);
});

test("a change is stored and announced, but pages can't write the games seen", async () => {
  const { overlay, system, stored } = await start();
  const changes = { corner: "top-right", popups: { calls: false }, seenGames: [] };
  const info = await overlay.set(unchecked(changes));

  const settings = { ...LOADED, corner: "top-right", popups: { ...LOADED.popups, calls: false } };
  // Only calls changes among the popups, and the empty seenGames is ignored without refusing the
  // rest.
  expect(stored("overlay.json")).toEqual({ ...settings, seenGames: FILE.seenGames });
  expect([info?.settings, system.sent("overlay:settings")]).toEqual([settings, [info]]);
});
