import { afterEach, expect, test } from "vitest";
import type { StreamSource } from "../../../bridge/records/FriendLiveStream";
import { host } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../tests/pages/mainScreen";
import {
  clearFriendsLive,
  friendLive,
  isStreamPage,
  liveAlertsMuted,
  noteFriendLive,
  refreshFriendsLive,
  setLiveAlertsMuted,
  useFriendsLive,
} from "./friendsLive";

afterEach(clearFriendsLive);

const stream = (source: StreamSource, title = "") => ({
  userId: "theo",
  source,
  title,
  game: null,
  url: "",
  startedAt: NOW,
});

test.each([
  [[stream("twitch"), stream("kick")], stream("twitch")],
  [[stream("kick"), stream("twitch")], stream("twitch")],
  [[stream("kick", "first"), stream("kick")], stream("kick", "first")],
  [[stream("twitch"), stream("twitch", "last")], stream("twitch", "last")],
])("a friend keeps one stream, case %#", async (streams, kept) => {
  host.answers("tools.request", ok({ streams }));
  await refreshFriendsLive();
  expect(friendLive("theo")).toEqual(kept);
});

test("an event starts a stream on any site, and ends only one of its own", () => {
  function note(source: StreamSource, isLive: boolean, showLive = true) {
    const live = isLive ? stream(source) : null;
    noteFriendLive({
      type: "friend:live",
      userId: "theo",
      source,
      live,
      showLive,
      alert: false,
      headerVersion: null,
    });
    return friendLive("theo")?.source;
  }
  expect([
    note("twitch", true),
    note("kick", false),
    note("kick", true),
    note("kick", true, false),
  ]).toEqual(["twitch", "twitch", "kick", undefined]);
});

test("a mute counts once the server has it; nothing outlasts a clearing", async () => {
  host.answers("tools.request", ok(null));
  await setLiveAlertsMuted("theo", true);
  host.answers("tools.request", NOT_REACHED);
  expect([await setLiveAlertsMuted("theo", false), liveAlertsMuted("theo")]).toEqual([
    "No line.",
    true,
  ]);

  const answer = host.holds("tools.request");
  void refreshFriendsLive();
  clearFriendsLive();
  await answer(ok({ streams: [stream("kick")], mutedLive: ["theo"] }));
  expect(useFriendsLive.getState()).toEqual({ streams: new Map(), muted: new Set() });
});

test.each([
  ["https://www.twitch.tv/theo_1", true],
  ["https://kick.com/theo-1", true],
  ["https://www.twitch.tv/theo/", false],
  ["https://www.twitch.tv/Theo", false],
  ["https://kick.com/theo?x", false],
])("%s is a channel's page: %s", (url, is) => expect(isStreamPage(url)).toBe(is));
