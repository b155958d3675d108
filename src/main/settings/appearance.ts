import { type BrowserWindow, nativeTheme } from "electron";
import { launchFlags } from "../../../bridge/launchFlags";
import type { Appearance, TextSize } from "../../../bridge/records/AppSettings";
import { forward } from "../basics/events";
import { storedSettings } from "./settingsFile";

const ZOOM_FACTORS: Record<TextSize, number> = { small: 0.9, default: 1, large: 1.1, larger: 1.25 };

/** The chosen theme is handed to `nativeTheme`, so this covers both the choice and the system. */
export const isDark = (): boolean => nativeTheme.shouldUseDarkColors;

export const zoomFactor = (): number => ZOOM_FACTORS[storedSettings().textSize];

const appearance = (): Appearance => ({ accent: storedSettings().accent, dark: isDark() });

/** Lets a new window's page draw in the right colours before it has asked for any setting. */
export const appearanceArgs = (hidden: boolean): string[] => launchFlags(appearance(), hidden);

/** To all windows, when none are named. */
export function sendAppearance(windows?: BrowserWindow[]): void {
  forward({ type: "appearance", ...appearance() }, windows);
}
