import { ask } from "../operation";
import {
  type FriendLink,
  type FriendLinkPreview,
  type FriendLists,
  friendLink,
  friendLinkPreview,
  friendLists,
  type PersonResult,
  personResult,
} from "../records/Friend";
import { type OnlineAlertsMode, userSettings } from "../records/UserSettings";
import { evenEmpty, ifList, listOf, nothing, or, shape, text } from "../shape";

/** Friends, requests, blocks and invite links. */
export const friends = {
  list: ask<[], FriendLists>(friendLists),
  search: ask<[query: string], PersonResult[]>(ifList(listOf(personResult))),

  /** The status is "accepted" when the two became friends at once. */
  sendRequest: ask<[username: string], { status: string }>(
    evenEmpty(shape({ status: or(text, "") })),
  ),
  accept: ask<[userId: string], null>(nothing),
  /** Declines a request that came in, or withdraws one's own. */
  removeRequest: ask<[userId: string], null>(nothing),
  remove: ask<[userId: string], null>(nothing),
  block: ask<[userId: string], null>(nothing),
  unblock: ask<[userId: string], null>(nothing),
  /** Answers the mode that applies from now on. */
  setOnlineAlert: ask<[userId: string, on: boolean], { mode?: OnlineAlertsMode }>(
    evenEmpty(shape({ mode: userSettings.fields.onlineAlertsMode })),
  ),

  invite: ask<[email: string], null>(nothing),
  myLink: ask<[], FriendLink>(friendLink),
  /** The old code stops working. */
  resetLink: ask<[], FriendLink>(friendLink),
  previewLink: ask<[code: string], FriendLinkPreview>(friendLinkPreview),
  acceptLink: ask<[code: string], null>(nothing),
};
