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
