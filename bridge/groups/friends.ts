import { ask } from "../operation";
import type { FriendLink, FriendLinkPreview, FriendLists, PersonResult } from "../records/Friend";
import type { OnlineAlertsMode } from "../records/UserSettings";

/** Friends, requests, blocks and invite links. */
export const friends = {
  list: ask<[], FriendLists>(),
  search: ask<[query: string], PersonResult[]>(),

  /** The status is "accepted" when the two became friends at once. */
  sendRequest: ask<[username: string], { status: string }>(),
  accept: ask<[userId: string], null>(),
  /** Declines a request that came in, or withdraws one's own. */
  removeRequest: ask<[userId: string], null>(),
  remove: ask<[userId: string], null>(),
  block: ask<[userId: string], null>(),
  unblock: ask<[userId: string], null>(),
  /** Answers the mode that applies from now on. */
  setOnlineAlert: ask<[userId: string, on: boolean], { mode?: OnlineAlertsMode }>(),

  invite: ask<[email: string], null>(),
  myLink: ask<[], FriendLink>(),
  /** The old code stops working. */
  resetLink: ask<[], FriendLink>(),
  previewLink: ask<[code: string], FriendLinkPreview>(),
  acceptLink: ask<[code: string], null>(),
};
