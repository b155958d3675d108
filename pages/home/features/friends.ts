import { refreshUserSettings } from "../../people/basics/account/userSettings";
import { Friends } from "../content/Friends";
import { ConfirmFriendAction } from "../dialogs/ConfirmFriendAction";
import { AddFriend, FollowFriendLink } from "../dialogs/newFriends";
import { FriendsTab } from "../sidebar/FriendsTab";
import { friendHandlers, takeRequestPress } from "../state/events/friends";
import { refreshFriends } from "../state/friends/load";
import { friendPlaces } from "../switcher/friendPlaces";
import type { Feature } from "./feature";

/** Friends, who wants to be one, and whom I have blocked. */
export const friends: Feature = {
  loads: [refreshUserSettings],
  frequentLoads: [refreshFriends],
  events: friendHandlers,
  takePress: takeRequestPress,

  layers: {
    friendLink: FollowFriendLink,
    addFriend: AddFriend,
    confirmFriend: ConfirmFriendAction,
  },
  tabs: { friends: FriendsTab },
  pages: { friends: Friends },
  places: { friends: friendPlaces },
};
