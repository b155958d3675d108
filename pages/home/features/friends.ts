import { refreshFriendsLive } from "../../people/basics/friendsLive";
import { Friends } from "../content/Friends";
import { ConfirmFriendAction } from "../dialogs/ConfirmFriendAction";
import { AddFriend, FollowFriendLink } from "../dialogs/newFriends";
import { FriendsTab } from "../sidebar/FriendsTab";
import { friendHandlers, takeRequestPress } from "../state/events/friends";
import { refreshFriends } from "../state/friends/load";
import { friendPlaces } from "../switcher/friendPlaces";
import type { Feature } from "./feature";

export const friends: Feature = {
  events: friendHandlers,
  loads: [refreshFriendsLive],
  frequentLoads: [refreshFriends],
  takePress: takeRequestPress,

  layers: {
    friendLink: FollowFriendLink,
    addFriend: AddFriend,
    confirmFriend: ConfirmFriendAction,
  },
  pages: { friends: Friends },
  tabs: { friends: FriendsTab },
  places: { friends: friendPlaces },
};
