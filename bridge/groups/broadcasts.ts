import { ask } from "../operation";
import { type MediaJoin, mediaJoin } from "../records/Call";
import { type LiveBroadcast, liveBroadcast } from "../records/SocialState";
import { type User, user } from "../records/User";
import { listOf, nothing, shape } from "../shape";

/** Going live to friends. */
export const broadcasts = {
  /** Friends are told unless `notify` is false. */
  start: ask<
    [title: string | null, notify?: boolean | null],
    MediaJoin & { broadcast: LiveBroadcast }
  >(shape({ ...mediaJoin.fields, broadcast: liveBroadcast })),
  stop: ask<[], null>(nothing),
  mine: ask<[], { viewers: User[] }>(shape({ viewers: listOf(user) })),
  /** "not_found" means that the friend's broadcast is over. */
  watch: ask<[userId: string], MediaJoin>(mediaJoin),
};
