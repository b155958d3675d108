import { expect, test } from "vitest";
import { host } from "../../../tests/pages/host";
import { friendLists, happens, ok, openMainScreen } from "../../../tests/pages/mainScreen";
import { aConversation, aFriend } from "../../../tests/records";
import { isOnScreen, openFromList, showFriends, showGroups, usePlace, watchFriend } from "./place";

const CHAT = aConversation().id;
const FRIEND = aFriend().id;

test.each<[string, () => unknown, boolean]>([
  ["the same chat from the list", () => openFromList(CHAT), false],
  ["the friends", () => showFriends("all"), false],
  ["the groups", showGroups, false],
  ["news of a friend", () => happens({ type: "friends:changed" }), true],
  [
    "the end of the friendship",
    () => {
      host.answers("friends.list", ok(friendLists({ friends: [] })));
      return happens({ type: "friends:changed" });
    },
    false,
  ],
])(
  "a friend's broadcast hides the open chat, and is there after %s or not",
  async (_, act, stays) => {
    await openMainScreen();
    openFromList(CHAT);
    watchFriend(FRIEND);
    expect(isOnScreen(CHAT)).toBe(false);
    await act();
    expect(usePlace.getState().watching !== null).toBe(stays);
  },
);
