import { existsSync } from "node:fs";
import { isBoolean, isOneOf, isRecord } from "../../../bridge/checks";
import { ACCENTS, type AppSettings, TEXT_SIZES, THEMES } from "../../../bridge/records/AppSettings";
import { DEFAULT_SOUNDS, type SoundSettings, soundSettingOk } from "../../../bridge/sounds";
import { readFields, replaceFile, userDataFile } from "../basics/files";
import { isNotificationChanges } from "./checks";

export type StoredSettings = Omit<AppSettings, "version" | "openAtLogin" | "startupAvailable">;

const FILE = "app-settings.json";
const SIGNS_OF_USE = [FILE, "session.dat", "games.json", "Local Storage"];

/** Tells later versions which sound defaults a file has already seen. */
const SOUND_DEFAULTS_VERSION = 8;

/** In a file from before that version, this sound was the default and not somebody's choice. */
const FORMER_DEFAULTS = [
  { before: 4, event: "friendOnline", sound: "dewdrop" },
  { before: 4, event: "friendRequest", sound: "chime" },
  { before: 7, event: "login", sound: "nimbroChord" },
];

const DEFAULTS: StoredSettings = {
  closeToTray: true,
  theme: "system",
  accent: "orange",
  textSize: "default",
  sounds: DEFAULT_SOUNDS,
  notifications: { enabled: true, preview: true },
};

let settings = DEFAULTS;

export const storedSettings = (): Readonly<StoredSettings> => settings;

function cleanSounds({ sounds, soundDefaultsVersion }: Record<string, unknown>): SoundSettings {
  const version = typeof soundDefaultsVersion === "number" ? soundDefaultsVersion : 1;
  const wasDefault = (key: string, value: unknown) =>
    FORMER_DEFAULTS.some((old) => version < old.before && key === old.event && value === old.sound);
  const chosen = Object.entries(isRecord(sounds) ? sounds : {}).filter(
    ([key, value]) => soundSettingOk(key, value) && !wasDefault(key, value),
  );
  return { ...DEFAULT_SOUNDS, ...Object.fromEntries(chosen) };
}

/** A bad field costs only itself. */
function cleanSettings(file: Record<string, unknown>): StoredSettings {
  const { closeToTray, theme, accent, textSize, notifications } = file;
  return {
    closeToTray: isBoolean(closeToTray) ? closeToTray : DEFAULTS.closeToTray,
    // Installs from before the theme followed the system keep their look.
    theme: isOneOf(theme, THEMES) ? theme : "light",
    accent: isOneOf(accent, ACCENTS) ? accent : DEFAULTS.accent,
    textSize: isOneOf(textSize, TEXT_SIZES) ? textSize : DEFAULTS.textSize,
    sounds: cleanSounds(file),
    notifications: {
      ...DEFAULTS.notifications,
      ...(isNotificationChanges(notifications) ? notifications : {}),
    },
  };
}

export function readSettings(): void {
  if (SIGNS_OF_USE.some((name) => existsSync(userDataFile(name)))) {
    settings = cleanSettings(readFields(FILE));
  } else {
    // Written at once, or the next start would take this new install for an old one.
    storeSettings(DEFAULTS);
  }
}

/** Settings that can't be written still hold for this run, and go along with the next write. */
export function storeSettings(next: StoredSettings): void {
  settings = next;
  try {
    const file = { ...next, soundDefaultsVersion: SOUND_DEFAULTS_VERSION };
    replaceFile(userDataFile(FILE), JSON.stringify(file));
  } catch (error) {
    console.error("Couldn't save app settings", error);
  }
}
