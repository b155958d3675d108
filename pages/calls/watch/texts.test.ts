import { expect, test } from "vitest";
import type { WatchAction, WatchControl } from "../../../bridge/records/Watch";
import { videoTime, watchActionText, watchErrorText } from "./texts";

test.each([
  [59.9, "0:59"],
  [750, "12:30"],
  [3725, "1:02:05"],
  [-1, "0:00"],
  [Number.NaN, "0:00"],
  [Infinity, "0:00"],
])("%s seconds read %s", (seconds, text) => {
  expect(videoTime(seconds)).toBe(text);
});

test.each<[WatchAction | null, WatchControl, string, string | null]>([
  ["pause", "everyone", "You", "You paused for everyone"],
  ["seek", "everyone", "Milo", "Milo skipped to 1:15"],
  ["back", "everyone", "Someone", "Someone went back 10 seconds"],
  ["control", "everyone", "You", "You let everyone pause and skip"],
  ["control", "starter", "You", "Only you can pause and skip now"],
  ["control", "starter", "Milo", "Only Milo can pause and skip now"],
  ["change", "everyone", "Milo", null],
  [null, "everyone", "Milo", null],
])("%s under %s by %s reads %s", (action, control, actor, text) => {
  const last = action && { userId: "", action };
  expect(watchActionText({ last, control, position: 75 }, actor)).toBe(text);
});

test.each([
  ["noload", "vimeo", "Vimeo didn't load here. Its owner may only allow it on certain websites."],
  ["noload", "kick", "Kick didn't load here."],
  ["150", "youtube", "This video can't be played outside YouTube."],
  [5, "vimeo", "This video can't be played here."],
  ["gone", "vimeo", "This video couldn't be played here."],
  ["", "youtube", "YouTube couldn't play this video."],
] as const)("the error %s on %s reads: %s", (code, site, text) => {
  expect(watchErrorText(code, site)).toBe(text);
});
