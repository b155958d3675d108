import { isMe } from "../../foundation/session";
import {
  refreshProfile,
  refreshQuietHours,
  refreshRestricted,
  refreshStatus,
  startAccount,
} from "../state/account";
import { reload } from "../state/reloads";
import type { Feature } from "./feature";

/** My own status, profile and quiet hours. */
export const account: Feature = {
  start: ({ user }) => startAccount(user),
  loads: [refreshStatus, refreshQuietHours],
  events: {
    presence({ userId }) {
      // The event says how others see me, and "invisible" is not that.
      if (isMe(userId)) reload(refreshStatus);
    },
    "profile:changed"({ userId }) {
      if (isMe(userId)) reload(refreshProfile);
    },
    "account:changed": () => reload(refreshRestricted, refreshQuietHours),
  },
};
