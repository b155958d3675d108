/*
 * Checks what a page passes about the app's settings and the privacy panes of macOS before acting
 * on it, and passes on its goodbye together with the sender. Unfit changes are answered with null
 * and never reach the settings, and an unknown pane is ignored.
 */
import type { app } from "../../../bridge/groups/app";
import { goodbyeDone } from "../desktop/goodbye";
import { getAppSettings, setAppSettings } from "../settings/appSettings";
import { isAppSettingsChanges } from "../settings/checks";
import { isPrivacyPane, openMacPrivacySettings } from "../windows/macPrivacy";
import { type HostSide, withSender } from "./frame";

export const appHandlers: HostSide<typeof app> = {
  getSettings: getAppSettings,
  setSettings: (changes) => (isAppSettingsChanges(changes) ? setAppSettings(changes) : null),
  openPrivacySettings: (pane) => {
    if (isPrivacyPane(pane)) openMacPrivacySettings(pane);
  },
  goodbyeDone: withSender(goodbyeDone),
};
