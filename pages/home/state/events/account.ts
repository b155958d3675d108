import { isMe } from "../../../foundation/session";
import { refreshStatus } from "../../../people/basics/myStatus";
import { refreshQuietHours } from "../../../people/basics/quietHours";
import { refreshProfile, refreshRestricted } from "../account";
import { reload } from "../bursts";
import type { Handlers } from "./handlers";

export const accountHandlers: Handlers = {
  presence({ userId }) {
    // The event says how others see me, and "invisible" is not that.
    if (isMe(userId)) reload(refreshStatus);
  },
  "profile:changed"({ userId }) {
    if (isMe(userId)) reload(refreshProfile);
  },
  "account:changed": () => reload(refreshRestricted, refreshQuietHours),
};
