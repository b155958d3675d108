/*
 * Runs pasted texts through `watchLinkFrom` and compares the site, id and live flag, written as
 * one string. The rows are grouped by site, and each group mixes links that must be understood
 * with near misses that must give null.
 */
import { expect, test } from "vitest";
import { watchLinkFrom } from "./links";

const ID = "dQ_w4-9WgXc";
/**
 * Makes an otherwise good link too long. The query plays no part in a youtu.be link, so only the
 * length can be what turns it down.
 */
const LONG = "?a=".padEnd(500, "a");

// Among the finer points: the first `v` field counts and a value of `v` does not, paths keep their
// case while hosts do not, a video goes before a channel, and a Vimeo hash that is not accepted is
// dropped while the video stays.
test.each([
  [ID, `youtube ${ID}`],
  [`  https://youtu.be/${ID}?t=7  `, `youtube ${ID}`],
  [`WWW.YouTube.com:443/watch?list=v&v=${ID}&v=other#here`, `youtube ${ID}`],
  [`music.youtube.com/shorts/${ID}`, `youtube ${ID}`],
  [`youtube-nocookie.com/embed/${ID}`, `youtube ${ID}`],
  [`${ID}x`, null],
  [`youtube.com/Watch?v=${ID}`, null],
  [`youtube.com/watch?v=${ID.slice(1)}`, null],
  [`youtube.com/user/${ID}`, null],
  [`see youtu.be/${ID}`, null],
  [`youtu.be/${ID}${LONG}`, null],
  ["", null],

  ["https://twitch.tv/videos/12345", "twitch v12345"],
  ["go.twitch.tv/anna/v/123456", "twitch v123456"],
  ["m.twitch.tv/Anna_Plays", "twitch c:anna_plays, live"],
  ["player.twitch.tv/?video=v123456", "twitch v123456"],
  ["player.twitch.tv/?video=123456&channel=anna", "twitch v123456"],
  ["player.twitch.tv/?channel=Anna", "twitch c:anna, live"],
  ["twitch.tv/videos/1234", null],
  ["twitch.tv/Settings", null],
  ["twitch.tv/anna/about", null],
  ["player.twitch.tv/anna", null],

  ["https://kick.com/Anna-Plays/", "kick c:anna-plays, live"],
  ["kick.com/anna/clips", null],
  ["kick.com/browse", null],

  ["vimeo.com/channels/staff/123456/abcdef12", "vimeo 123456:abcdef12"],
  ["vimeo.com/123456/ABCDEF12", "vimeo 123456"],
  ["player.vimeo.com/video/123456?h=abcdef12", "vimeo 123456:abcdef12"],
  ["player.vimeo.com/123456", null],
  ["vimeo.com/staff", null],

  ["dailymotion.com/video/X7tgad0_a-title", "dailymotion x7tgad0"],
  ["dailymotion.com/embed/video/x7tgad0", "dailymotion x7tgad0"],
  ["dai.ly/x7tgad0", "dailymotion x7tgad0"],
  ["geo.dailymotion.com/player.html?video=x7tgad0", "dailymotion x7tgad0"],
  ["dailymotion.com/player.html?video=x7tgad0", null],

  ["https://nimbro.test/watch?v=dQw4w9WgXcQ", null],
])("%s leads to %s", (text, expected) => {
  const link = watchLinkFrom(text);
  // `&&` lets null through as it is, so a refused link is compared with null and not with a
  // string.
  expect(link && `${link.site} ${link.videoId}${link.live ? ", live" : ""}`).toBe(expected);
});
