import { appearanceFrom, isLaunchedHidden } from "../launchFlags";
import { askFor, launchValue, tell } from "../operation";
import type { AppSettings, AppSettingsChanges } from "../records/AppSettings";

export type PrivacyPane = "microphone" | "camera" | "screen" | "accessibility";

/** This copy of the app: its settings, its start and its end. */
export const app = {
  getSettings: askFor<[], AppSettings | null>(null),
  /** One bad key or value refuses all the changes. */
  setSettings: askFor<[changes: AppSettingsChanges], AppSettings | null>(null),
  /** macOS only. */
  openPrivacySettings: tell<[pane: PrivacyPane]>(),
  /** The page's answer to "app:goodbye": the app may quit now. */
  goodbyeDone: tell<[]>(),

  initialAppearance: launchValue(({ argv }) => appearanceFrom(argv)),
  /** The app was started at login and waits in the tray. */
  launchedHidden: launchValue(({ argv }) => isLaunchedHidden(argv)),
};
