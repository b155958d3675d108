import { beforeEach, expect, test, vi } from "vitest";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import type { Profile } from "../../../../bridge/records/Profile";
import { host } from "../../../../tests/pages/host";
import {
  friendLists,
  happens,
  NOW,
  notified,
  ok,
  openMainScreen,
  pass,
  setFocused,
} from "../../../../tests/pages/mainScreen";
import { aFriend, aPresence, aUser } from "../../../../tests/records";
import { playSound } from "../../../foundation/sounds/playback";
import { useToast } from "../../../foundation/toast";
import { useMyAccount } from "../../../people/basics/account/myAccount";
import { usePresence } from "../../../people/basics/presence";
import { EMPTY_SOCIAL } from "../../../people/basics/social";

vi.mock("../../../foundation/sounds/playback");
beforeEach(() => void vi.resetAllMocks());

const user = aFriend();
const sounds = () => vi.mocked(playSound).mock.calls.flat();

test.each<[AppEvent, sound: string, toast: string | null, key: string, body: string]>([
  [
    { type: "friend:online", user },
    "friendOnline",
    "Theo Lindqvist is online",
    "online",
    "is online",
  ],
  [
    { type: "friend:joined", user },
    "friendRequest",
    "Theo Lindqvist joined Nimbro from your invite. You're friends now!",
    "joined",
    "joined Nimbro from your invite. You’re friends now!",
  ],
  [
    { type: "friend:linked", user },
    "friendRequest",
    "Theo Lindqvist added you with your invite link. You're friends now!",
    "linked",
    "added you with your invite link. You’re friends now!",
  ],
  [
    { type: "hang:ping", userId: user.id, until: NOW },
    "friendOnline",
    null,
    "hang",
    "is free to hang for the next hour",
  ],
])("$0.type sounds, and notifies only from behind", async (event, sound, toast, key, body) => {
  await openMainScreen();
  await happens(event);
  setFocused(true);
  await happens(event);
  expect([sounds(), useToast.getState().toast]).toEqual([[sound, sound], toast]);
  expect(notified()).toMatchObject([
    { key: `${key}:${user.id}`, conversationId: null, title: user.displayName, body },
  ]);
  await pass(6000);
  expect(useToast.getState().toast).toBeNull();
});

test("a stranger who is free to hang is no news", async () => {
  await openMainScreen();
  await happens({ type: "hang:ping", userId: "stranger", until: NOW });
  expect([sounds(), notified()]).toEqual([[], []]);
});

test("a friend's presence is taken from the event; my own is asked for, and may silence the app", async () => {
  await openMainScreen();
  const away = aPresence({ status: "away" });
  host.answers("status.get", ok({ status: "dnd" as const, statusText: null }));
  await happens(
    { type: "presence", userId: user.id, ...away },
    { type: "presence", userId: aUser().id, ...away },
  );
  expect([...usePresence.getState().presence]).toEqual([[user.id, away]]);
  expect(useMyAccount.getState().myStatus.status).toBe("dnd");

  await happens({ type: "friend:online", user });
  expect(notified()).toEqual([]);
});

test("changes to my profile and my account are followed", async () => {
  const { onUserChange } = await openMainScreen();
  const quietHours = { from: "14:00", to: "16:00", tz: "UTC", calls: true };
  host.answers("profile.getMine", ok(aUser({ displayName: "Mi" }) as Profile));
  host.answers("auth.me", aUser({ restricted: true }));
  host.answers("tools.request", ok({ quietHours }));
  await happens({ type: "profile:changed", userId: aUser().id }, { type: "account:changed" });
  await happens({ type: "friend:online", user });
  expect(onUserChange.mock.calls).toEqual([[{ displayName: "Mi", avatarVersion: null }]]);
  expect([useMyAccount.getState().restricted, notified()]).toEqual([true, []]);
});

test.each([
  ["one more", ["a", "b"], false, ["friendRequest"], ["request:b"]],
  ["one in place of another", ["b"], false, [], ["request:b"]],
  ["one more, the window in front", ["a", "b"], true, ["friendRequest"], []],
  ["the same", ["a"], false, [], []],
])("requests after the first load: %s", async (_, ids, focused, heard, keys) => {
  await openMainScreen({ lists: friendLists({ incoming: [aFriend({ id: "a" })] }) });
  setFocused(focused);
  host.answers("friends.list", ok(friendLists({ incoming: ids.map((id) => aFriend({ id })) })));
  await happens({ type: "friends:changed" });
  expect([sounds(), notified().map(({ key }) => key)]).toEqual([heard, keys]);
});

test.each([
  [false, ["accept", "decline-request"]],
  [true, ["decline-request"]],
])("a request's buttons, restricted %s", async (restricted, ids) => {
  await openMainScreen({ user: aUser({ restricted }) });
  host.answers("friends.list", ok(friendLists({ incoming: [user] })));
  await happens({ type: "friends:changed" });
  expect(notified()).toMatchObject([
    { body: "@theo sent you a friend request", rich: { buttons: ids.map((id) => ({ id })) } },
  ]);
});

test("a friend who goes live is announced once; not who was live before, or asked for silence", async () => {
  const live = (userId: string, notified = true) => ({
    userId,
    title: null,
    viewers: 0,
    startedAt: NOW,
    notified,
  });
  const answer = host.holds("social.get");
  await openMainScreen({
    lists: friendLists({ friends: ["early", "shy", "new"].map((id) => aFriend({ id })) }),
  });
  await answer(ok({ ...EMPTY_SOCIAL, broadcasts: [live("early")] }));

  const broadcasts = [live("early"), live("shy", false), live("new"), live(aUser().id)];
  host.answers("social.get", ok({ ...EMPTY_SOCIAL, broadcasts }));
  await happens({ type: "social:changed" });
  await happens({ type: "social:changed" });
  expect(notified()).toMatchObject([
    { key: "golive:new", title: "Theo Lindqvist went live on Nimbro", body: "Tap to watch" },
  ]);
});
