import { ask } from "../operation";
import type { ActivitySharingChange, MyStatus, StatusChanges } from "../records/MyStatus";

/** The person's own status. */
export const status = {
  get: ask<[], MyStatus>(),
  set: ask<[changes: StatusChanges], MyStatus | null>(),
  /** The server hands the change to the device on which the game runs. */
  activitySharing: ask<[change: ActivitySharingChange], null>(),
};
