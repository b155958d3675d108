import { ask } from "../operation";
import type { MediaJoin } from "../records/Call";
import type { LiveBroadcast } from "../records/SocialState";
import type { User } from "../records/User";

/** Going live to friends. */
export const broadcasts = {
  /** Friends are told unless `notify` is false. */
  start: ask<
    [title: string | null, notify?: boolean | null],
    MediaJoin & { broadcast: LiveBroadcast }
  >(),
  stop: ask<[], null>(),
  mine: ask<[], { viewers: User[] }>(),
  /** "not_found" means that the friend's broadcast is over. */
  watch: ask<[userId: string], MediaJoin>(),
};
