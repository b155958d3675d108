import { refreshFriendsLive } from "../../people/basics/friendsLive";
import { FriendLive } from "../dialogs/FriendLive";
import { onFriendLive, takeStreamPress } from "../state/liveAlerts";
import type { Feature } from "./feature";

/** Friends who stream on other sites. */
export const liveAlerts: Feature = {
  loads: [refreshFriendsLive],
  events: { "friend:live": onFriendLive },
  takePress: takeStreamPress,
  news: { liveAlerts: FriendLive },
};
