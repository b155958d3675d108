// Who would like to come in, and who may not come back.
import { type User, user } from "../../../../bridge/records/User";
import { ifList, listOf, nothing, orNull, shape, text } from "../../../../bridge/shape";
import { showToast } from "../../../foundation/toast";
import { fresh } from "../../basics/client";
import { ask } from "../../basics/request";
import { pageCopy } from "../basics/pageCopy";

export interface JoinRequest {
  user: User;
  /**
   * Null where no note came along; the row then shows the username in its place.
   */
  note: string | null;
}

export interface Ban {
  user: User;
  reason: string | null;
  by: User | null;
}

/**
 * The answer is checked against this shape, where a note may be null but the user may not.
 */
const joinRequests = shape<{ requests: JoinRequest[] }>({
  requests: ifList(listOf(shape<JoinRequest>({ user, note: orNull(text) }))),
});
const banList = shape<{ bans: Ban[] }>({
  bans: ifList(listOf(shape<Ban>({ user, reason: orNull(text), by: orNull(user) }))),
});

export const requests = pageCopy(
  "join requests",
  (id) => ask(joinRequests, "GET", `/${id}/requests`),
  "constellation:updated",
);
/**
 * Kept by constellation, like the join requests. `unban` works on this same copy, so a ban that is
 * lifted leaves the list that the page shows.
 */
export const bans = pageCopy(
  "bans",
  (id) => ask(banList, "GET", `/${id}/bans`),
  "constellation:updated",
);

/** Answers the constellation as it has become. */
export const decide = (id: string, userId: string, isWelcome: boolean) =>
  ask(fresh, "POST", `/${id}/requests/${userId}/${isWelcome ? "approve" : "deny"}`);

export const unban = (id: string, userId: string) =>
  bans.of(id).change(userId, {
    send: () => ask(nothing, "DELETE", `/${id}/bans/${userId}`),
    // Drops the ban by the user's id, as a ban has none of its own here. Where no list is held
    // yet, there is nothing to drop.
    take: (old) => old && { bans: old.bans.filter((each) => each.user.id !== userId) },
    tell: showToast,
  });
