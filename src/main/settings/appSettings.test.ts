import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { app, BrowserWindow } from "electron";
import { beforeEach, expect, test, vi } from "vitest";
import { EVENT_CHANNEL } from "../../../bridge/contract";
import { DEFAULT_SOUNDS } from "../../../bridge/sounds";
import { system } from "../../../dev/shell/system";
import { userDataFile } from "../basics/files";
import { zoomFactor } from "./appearance";
import { getAppSettings, loadAppSettings, setAppSettings } from "./appSettings";

vi.mock("../basics/platform", () => ({ isMac: false, isWindows: true }));

const file = () => userDataFile("app-settings.json");
const updateTray = vi.fn();
const zoomMainWindow = () =>
  BrowserWindow.getAllWindows()[0]?.webContents.setZoomFactor(zoomFactor());

const OF_AN_OLD_INSTALL = {
  closeToTray: true,
  theme: "light",
  accent: "orange",
  textSize: "default",
  sounds: DEFAULT_SOUNDS,
  notifications: { enabled: true, preview: true },
};

function start(stored?: unknown) {
  if (stored) writeFileSync(file(), typeof stored === "string" ? stored : JSON.stringify(stored));
  loadAppSettings({ updateTray, zoomMainWindow });
  const { version, openAtLogin, startupAvailable, ...settings } = getAppSettings();
  return settings;
}

beforeEach(() => {
  const folder = mkdtempSync(join(tmpdir(), "nimbro-settings-"));
  system.setDataFolder(folder);
  return () => rmSync(folder, { recursive: true });
});

test("a new install follows the system's theme, on its second start too", () => {
  expect(start().theme).toBe("system");
  mkdirSync(userDataFile("Local Storage"));
  expect(start().theme).toBe("system");
});

test("an install from before there was a file stays light", () => {
  mkdirSync(userDataFile("Local Storage"));
  expect(start()).toEqual(OF_AN_OLD_INSTALL);
});

test.each([
  ["{ broken", {}],
  ["null", {}],
  [
    { theme: "sepia", accent: "lagoon", closeToTray: false },
    { accent: "lagoon", closeToTray: false },
  ],
  [
    { sounds: { volume: 101, callVolume: 5, bell: "chime" } },
    { sounds: { ...DEFAULT_SOUNDS, callVolume: 5 } },
  ],
  [{ notifications: { preview: false } }, { notifications: { enabled: true, preview: false } }],
  [{ notifications: { preview: false, extra: true } }, {}],
])("the file %j is read as %j", (stored, expected) => {
  expect(start(stored)).toEqual({ ...OF_AN_OLD_INSTALL, ...expected });
});

test.each([
  [undefined, {}],
  [4, { friendOnline: "dewdrop", friendRequest: "chime" }],
  [7, { friendOnline: "dewdrop", friendRequest: "chime", login: "nimbroChord" }],
])("former default sounds of version %s count as chosen: %j", (soundDefaultsVersion, kept) => {
  const sounds = { friendOnline: "dewdrop", friendRequest: "chime", login: "nimbroChord" };
  expect(start({ sounds, soundDefaultsVersion }).sounds).toEqual({ ...DEFAULT_SOUNDS, ...kept });
});

test("changes reach the windows and the tray at once, and the file whole", () => {
  start({ sounds: { volume: 20 }, soundDefaultsVersion: 3 });
  const window = new BrowserWindow();
  const looks = {
    closeToTray: false,
    theme: "dark",
    accent: "violet",
    textSize: "larger",
  } as const;
  setAppSettings({ ...looks, sounds: { login: "nimbroChord" }, notifications: { rich: false } });

  expect(system.sent(EVENT_CHANNEL, window)).toEqual([
    { type: "appearance", accent: "violet", dark: true },
  ]);
  expect(system.windows()).toMatchObject([{ zoom: 1.25 }]);
  expect(updateTray).toHaveBeenCalledOnce();
  expect(readFileSync(file(), "utf8")).toBe(
    JSON.stringify({
      ...looks,
      sounds: { ...DEFAULT_SOUNDS, volume: 20, login: "nimbroChord" },
      notifications: { enabled: true, preview: true, rich: false },
      soundDefaultsVersion: 8,
    }),
  );
});

test("a change that can't be written holds for the run, and goes with the next write", () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  mkdirSync(file());
  start();
  expect(setAppSettings({ accent: "red" }).accent).toBe("red");
  expect(error).toHaveBeenCalledWith("Couldn't save app settings", expect.any(Error));

  rmSync(file(), { recursive: true });
  setAppSettings({ textSize: "small" });
  expect(start()).toEqual({ ...OF_AN_OLD_INSTALL, accent: "red", textSize: "small" });
});

test("only an installed app starts at login, and the file knows nothing of it", () => {
  start("{}");
  expect(setAppSettings({ openAtLogin: true }).openAtLogin).toBe(false);
  expect(system.registered().openAtLogin).toBe(false);
  Object.assign(app, { isPackaged: true });
  expect(setAppSettings({ openAtLogin: true }).openAtLogin).toBe(true);
  expect(readFileSync(file(), "utf8")).toBe("{}");
});
