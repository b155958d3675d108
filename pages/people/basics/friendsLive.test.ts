import { beforeEach, expect, test } from "vitest";
import { REFUSED } from "../../../bridge/records/ApiResult";
import type { StreamSource } from "../../../bridge/records/FriendLiveStream";
import { host } from "../../../tests/pages/host";
import { NOW, ok } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import {
  friendLive,
  noteFriendLive,
  refreshFriendsLive,
  setLiveAlertsMuted,
  useFriendsLive,
} from "./friendsLive";

beforeEach(() => void signIn());

const CHANNELS = { twitch: "https://www.twitch.tv/theo", kick: "https://kick.com/theo" };
const stream = (source: StreamSource, title = "") => ({
  userId: "theo",
  source,
  title,
  game: null,
  url: CHANNELS[source],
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

test("of two quick mutes both count, a refused one takes back itself, and none is the next user's", async () => {
  const muted = () => [...useFriendsLive.getState().muted];
  const answerTheo = host.holds("tools.request");
  const mutingTheo = setLiveAlertsMuted("theo", true);
  const answerNoor = host.holds("tools.request");
  void setLiveAlertsMuted("noor", true);
  expect(muted()).toEqual(["theo", "noor"]);
  await answerNoor(ok(null));
  await answerTheo(REFUSED);
  expect([await mutingTheo, muted()]).toEqual([REFUSED.message, ["noor"]]);

  const answer = host.holds("tools.request");
  void refreshFriendsLive();
  signIn();
  await answer(ok({ streams: [stream("kick")], mutedLive: ["theo"] }));
  expect(useFriendsLive.getState()).toEqual({ streams: new Map(), muted: new Set() });
});
