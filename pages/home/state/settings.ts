import { sessionStore } from "../../foundation/session";

/** The page of the settings that is open, and the row on it to scroll to. */
export const useSettingsPage = sessionStore(() => ({
  settingsOpen: false as false | string,
  settingsFocus: null as string | null,
}));
