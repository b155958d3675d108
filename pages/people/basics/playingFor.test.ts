import { expect, test } from "vitest";
import { playingFor } from "./playingFor";

test.each([
  [0.5, "1 min"],
  [59.9, "59 min"],
  [60, "1 h"],
  [125, "2 h 5 min"],
  [600, "10 h"],
  [615, "10 h"],
])("%d minutes of play are %j", (minutes, text) => {
  expect(playingFor(new Date(0).toISOString(), minutes * 60_000)).toBe(text);
});
