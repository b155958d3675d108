import { expect, test } from "vitest";
import { matchGame } from "./matching";

const CUSTOM = [
  { exe: "moth.exe", name: "Moth Quest" },
  { exe: "gw2.exe", name: "Tyria" },
];

test.each([
  ["the newest of my own games", "gw2.exe moth.exe", [], "Moth Quest"],
  ["my own name for a known game", "gw2.exe", [], "Tyria"],
  [
    "the next one, when mine is hidden",
    "gw2.exe moth.exe cs2.exe",
    ["moth quest", "TYRIA"],
    "Counter-Strike 2",
  ],
  ["a changing program before a known one", "cs2.exe fivem_b2944_gtaprocess.exe", [], "FiveM"],
  ["the other changing program", "redm_gameprocess.exe", [], "RedM"],
  ["what was started first", "gowr.exe cs2.exe", [], "God of War Ragnarök"],
  ["nothing like it", "fivem_gta.exe xredm_gameprocess.exe constructor", [], null],
])("shows %s", (_, exes, hidden, name) => {
  expect(matchGame(exes.split(" "), CUSTOM, hidden)).toBe(name);
});
