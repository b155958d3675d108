import {
  type FollowEntry,
  type FollowerEntry,
  type FollowTarget,
  followEntry,
  followerEntry,
  followTarget,
} from "../../../../bridge/records/constellations/Follows";
import { listOf, nothing, shape } from "../../../../bridge/shape";
import { ask, nebulaPath, queryOf } from "../../basics/request";

const targets = shape<{ targets: FollowTarget[] }>({ targets: listOf(followTarget) });
const followers = shape<{ followers: FollowerEntry[] }>({ followers: listOf(followerEntry) });
const follows = shape<{ follows: FollowEntry[] }>({ follows: listOf(followEntry) });

/** What the page asks of the server about announcements that others take over. */
export const followApi = {
  /** Where I may have the posts of this nebula copied to. */
  targets: (nebulaId: string) =>
    ask(targets, "GET", `/announcements/targets${queryOf({ nebulaId })}`),
  follow: (id: string, nebulaId: string, targetNebulaId: string) =>
    ask(nothing, "POST", `${nebulaPath(id, nebulaId)}/follow`, { targetNebulaId }),

  followers: (id: string, nebulaId: string) =>
    ask(followers, "GET", `${nebulaPath(id, nebulaId)}/followers`),
  removeFollower: (id: string, nebulaId: string, followId: string) =>
    ask(nothing, "DELETE", `${nebulaPath(id, nebulaId)}/followers/${followId}`),

  /** What a constellation of mine takes over. */
  follows: (id: string) => ask(follows, "GET", `/${id}/follows`),
  unfollow: (id: string, followId: string) => ask(nothing, "DELETE", `/${id}/follows/${followId}`),
};
