import { systemPreferences } from "electron";
import type { PrivacyPane } from "../../../bridge/groups/app";
import { isMac } from "../basics/platform";
import { openOutside } from "./outsideLinks";

const PRIVACY_SETTINGS = "x-apple.systempreferences:com.apple.preference.security?";

const PRIVACY_PANES: Record<PrivacyPane, string> = {
  microphone: "Privacy_Microphone",
  camera: "Privacy_Camera",
  screen: "Privacy_ScreenCapture",
  // Push-to-talk needs it to see the keys that are pressed in other apps.
  accessibility: "Privacy_Accessibility",
};

const DEVICES = { audio: "microphone", video: "camera" } as const;

export const isPrivacyPane = (value: unknown): value is PrivacyPane =>
  typeof value === "string" && Object.hasOwn(PRIVACY_PANES, value);

export function openMacPrivacySettings(pane: PrivacyPane): void {
  if (isMac) openOutside(PRIVACY_SETTINGS + PRIVACY_PANES[pane]);
}

/** Asks for one device after the other, and stops at the first refusal. */
export async function askMacMediaAccess(types: readonly ("audio" | "video")[]): Promise<boolean> {
  if (!isMac) return true;
  try {
    for (const type of types) {
      if (!(await systemPreferences.askForMediaAccess(DEVICES[type]))) return false;
    }
    return true;
  } catch {
    return false;
  }
}

/** "granted" when the app may record the screen. */
export function macScreenAccess(): string {
  try {
    return isMac ? systemPreferences.getMediaAccessStatus("screen") : "granted";
  } catch {
    return "unknown";
  }
}
