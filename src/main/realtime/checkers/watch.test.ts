/*
 * Checks the watch events: which video ids suit which site, what title stands in for an absent
 * one, and which numbers are in range. Rows change a valid update and give the expected result,
 * where null means that the event is dropped.
 */
import { type Change, cut, kept, testEvent } from "../../../../tests/host/events";
import { aConversation, aUser } from "../../../../tests/records";

const userId = aUser().id;
const callId = aConversation().id;
/**
 * This is 48 hours in seconds, the highest value accepted. One second more drops the update when
 * it is the position, but only resets the duration to null.
 */
const TWO_DAYS = 172_800;
const update = { callId, serverNow: 1e14 };

/**
 * Sends no title and no live flag, and expects both to be filled in to suit the site.
 */
const video = (site: string, videoId: string, title: string, live = false): Change => [
  { site, videoId },
  { site, videoId, title, live },
];

// The site "constructor" must be refused although plain objects inherit a property of that name. A
// live flag on the default site is ignored, while the Twitch row keeps it.
testEvent(
  "watch:updated",
  {
    within: ["watch", update],
    needs: {
      callId,
      videoId: "aB3_-567890",
      startedBy: userId,
      control: "starter",
      playing: true,
      position: TWO_DAYS,
      at: 0,
      seq: 0,
    },
    defaults: {
      site: "youtube",
      live: false,
      title: "YouTube video",
      channel: null,
      durationSec: null,
      last: null,
    },
  },
  [
    video("twitch", "c:mira", "Twitch video"),
    video("kick", "c:mira-1", "Kick stream", true),
    video("vimeo", "12345:abcdef", "Vimeo video"),
    video("dailymotion", "X7abC", "Dailymotion video"),
    kept({ site: "twitch", videoId: "v12345", live: true, title: "" }),
    kept({ durationSec: 60.5, last: { userId, action: "ended" } }),
    cut("title", 120),
    cut("channel", 120),
    [{ live: true, durationSec: TWO_DAYS + 1, last: { userId, action: "wave" } }, {}],
    [{ site: "YouTube" }, null],
    [{ site: null }, null],
    [{ site: "constructor" }, null],
    [{ site: "kick" }, null],
    [{ site: "vimeo", videoId: "12345:ABCDEF" }, null],
    [{ position: TWO_DAYS + 1 }, null],
    [{ position: -1 }, null],
    [{ callId: userId }, null],
  ],
);

testEvent("watch:updated", { needs: { ...update, watch: null } }, [
  [{ serverNow: Infinity }, null],
]);

// The empty id passes, as only its length is limited: 65 characters are one too many.
testEvent("watch:reaction", { needs: { id: "", callId, userId, reaction: "wow" } }, [
  [{ id: "x".repeat(65) }, null],
  [{ reaction: "sad" }, null],
]);
