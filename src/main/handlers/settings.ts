/*
 * Reads and changes the user's settings on the server. A change is checked as a whole before it is
 * sent, so a page can't have half of it applied.
 */
import { readAs } from "../../../bridge/answers";
import { hasOnlyFields, isBoolean, isOneOf } from "../../../bridge/checks";
import type { settings } from "../../../bridge/groups/settings";
import { REFUSED } from "../../../bridge/records/ApiResult";
import {
  FRIEND_REQUEST_CHOICES,
  ONLINE_ALERTS_MODES,
  userSettings,
} from "../../../bridge/records/UserSettings";
import { orNull } from "../../../bridge/shape";
import { request } from "../server/request";
import type { HostSide } from "./frame";

/**
 * Only these keys may appear, and at least one must. A new setting has to be added here, or
 * changes that include it are refused.
 */
const isSettingsChanges = (value: unknown) =>
  hasOnlyFields(value, {
    readReceipts: isBoolean,
    showLastSeen: isBoolean,
    showTyping: isBoolean,
    showGlows: isBoolean,
    friendRequests: (choice) => isOneOf(choice, FRIEND_REQUEST_CHOICES),
    onlineAlertsMode: (mode) => isOneOf(mode, ONLINE_ALERTS_MODES),
    onlineAlerts: isBoolean,
  });

export const settingsHandlers: HostSide<typeof settings> = {
  get: () => readAs(userSettings, request("GET", "/users/me/settings")),
  // The answer to a change may be null, while get needs the full settings.
  set: (changes) =>
    isSettingsChanges(changes)
      ? readAs(orNull(userSettings), request("PATCH", "/users/me/settings", changes))
      : REFUSED,
};
