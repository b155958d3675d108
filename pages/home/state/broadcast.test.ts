import { expect, test } from "vitest";
import { host } from "../../../tests/pages/host";
import { friendLists, happens, ok, openMainScreen } from "../../../tests/pages/mainScreen";
import { aConversation, aFriend } from "../../../tests/records";
import {
  isOnScreen,
  openBroadcast,
  openFromList,
  showFriends,
  showGroups,
  usePlace,
} from "./place";

const CHAT = aConversation().id;
const FRIEND = aFriend().id;

test.each<[string, boolean, () => unknown]>([
  ["opening the chat behind it", false, () => openFromList(CHAT)],
  ["opening the friends", false, () => showFriends("all")],
  ["opening the groups", false, showGroups],
  ["news of friends", true, () => happens({ type: "friends:changed" })],
  [
    "the end of the friendship",
    false,
    () => {
      host.answers("friends.list", ok(friendLists({ friends: [] })));
      return happens({ type: "friends:changed" });
    },
  ],
  [
    "an old notification of somebody who is no friend any more",
    false,
    () => happens({ type: "notification:click", key: "golive:stranger", conversationId: null }),
  ],
])(
  "a friend's broadcast hides the open chat; after %s I still watch: %s",
  async (_, stays, act) => {
    await openMainScreen();
    openFromList(CHAT);
    openBroadcast(FRIEND);
    expect(isOnScreen(CHAT)).toBe(false);
    await act();
    expect(usePlace.getState().broadcast !== null).toBe(stays);
  },
);
