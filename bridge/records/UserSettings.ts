import { flag, oneOf, optional, or, shape } from "../shape";

export const FRIEND_REQUEST_CHOICES = ["everyone", "nobody"] as const;
export const ONLINE_ALERTS_MODES = ["all", "selected", "none"] as const;

export type OnlineAlertsMode = (typeof ONLINE_ALERTS_MODES)[number];

/** The privacy settings that the server keeps for the account. Older servers lack some. */
export interface UserSettings {
  readReceipts: boolean;
  showLastSeen: boolean;
  showTyping: boolean;
  showGlows?: boolean;
  friendRequests: (typeof FRIEND_REQUEST_CHOICES)[number];
  onlineAlertsMode?: OnlineAlertsMode;
  /** Counts only where `onlineAlertsMode` is absent. */
  onlineAlerts?: boolean;
}

export const userSettings = shape<UserSettings>({
  readReceipts: or(flag, true),
  showLastSeen: or(flag, true),
  showTyping: or(flag, true),
  showGlows: optional(flag),
  friendRequests: or(oneOf(...FRIEND_REQUEST_CHOICES), "everyone"),
  onlineAlertsMode: optional(oneOf(...ONLINE_ALERTS_MODES)),
  onlineAlerts: optional(flag),
});
