import { reload } from "../../../foundation/answers/bursts";
import { isMe } from "../../../foundation/answers/session";
import { refreshStatus } from "../../../people/basics/account/myStatus";
import { refreshQuietHours } from "../../../people/basics/account/quietHours";
import { refreshProfile, refreshRestricted } from "../account";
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
