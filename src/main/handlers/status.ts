/*
 * Reads and changes the user's own status and what is shared of their activity. Each change first
 * goes through a cleaning function that builds a new object from the known fields, or gives null,
 * which becomes REFUSED. The two functions differ in how strict they are: one bad status value
 * spoils the change, while a bad sharing value is only dropped.
 */
import { readAs } from "../../../bridge/answers";
import { isBoolean, isOneOf, isRecord, isText, isTextOrNull } from "../../../bridge/checks";
import { cleanGameName } from "../../../bridge/gameNames";
import type { status } from "../../../bridge/groups/status";
import { REFUSED } from "../../../bridge/records/ApiResult";
import {
  type ActivitySharingChange,
  myStatus,
  OWN_STATUSES,
  STATUS_CLEAR_AFTER,
  type StatusChanges,
} from "../../../bridge/records/MyStatus";
import { orNull } from "../../../bridge/shape";
import { done } from "../server/answers";
import { request } from "../server/request";
import type { HostSide } from "./frame";

/** A bad value refuses all the changes; a key that is unknown is only left out. */
function cleanStatusChanges(changes: unknown): StatusChanges | null {
  if (!isRecord(changes)) return null;
  const { status, statusText, statusClearAfter, timeZone } = changes;
  // Undefined means that a field stays as it is, so it passes for all four. Null is a value of its
  // own and passes only for statusText. A change without any field is valid and is sent as an
  // empty object.
  return (status === undefined || isOneOf(status, OWN_STATUSES)) &&
    (statusText === undefined || isTextOrNull(statusText, 200)) &&
    (statusClearAfter === undefined || isOneOf(statusClearAfter, STATUS_CLEAR_AFTER)) &&
    (timeZone === undefined || isText(timeZone, 64))
    ? { status, statusText, statusClearAfter, timeZone }
    : null;
}

/** One usable field is enough. */
function cleanSharingChange(change: unknown): ActivitySharingChange | null {
  if (!isRecord(change)) return null;
  const share = isBoolean(change.share) ? change.share : undefined;
  // A name that can't be used comes back as null and is made undefined, so the test below sees it
  // as absent. With { share: 1, hide: " Star  Farm" } only hide "Star Farm" is left.
  const hide = cleanGameName(change.hide) ?? undefined;
  return share === undefined && hide === undefined ? null : { share, hide };
}

export const statusHandlers: HostSide<typeof status> = {
  get: () => readAs(myStatus, request("GET", "/users/me/status")),
  set(given) {
    const changes = cleanStatusChanges(given);
    return changes
      ? readAs(orNull(myStatus), request("PATCH", "/users/me/status", changes))
      : REFUSED;
  },
  activitySharing(given) {
    const change = cleanSharingChange(given);
    return change ? done(request("PUT", "/users/me/activity-sharing", change)) : REFUSED;
  },
};
