import { ask } from "../operation";
import {
  type ActivitySharingChange,
  type MyStatus,
  myStatus,
  type StatusChanges,
} from "../records/MyStatus";
import { nothing } from "../shape";

/** The person's own status. */
export const status = {
  get: ask<[], MyStatus>(myStatus),
  set: ask<[changes: StatusChanges], MyStatus>(myStatus),
  /** The server hands the change to the device on which the game runs. */
  activitySharing: ask<[change: ActivitySharingChange], null>(nothing),
};
