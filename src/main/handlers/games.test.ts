/*
 * Drives the games operations on a Linux desktop, where games are not detected, so that only the
 * stored settings vary. `start` puts a settings file in place and then loads it; the tests look at
 * the state, the stored file and the announcements.
 */
import { expect, test } from "vitest";
import { startDesktop, unchecked } from "../../../tests/host/desktop";

const UNDETECTED = { supported: false, current: null, detected: null, since: null, exe: null };

async function start(file: unknown) {
  const desktop = await startDesktop("linux", { "games.json": file });
  // Loading has to follow `startDesktop`, which is given the file to be read.
  (await import("../desktop/games/settings")).loadGameSettings();
  return { ...desktop, games: desktop.nimbro.games };
}

// "no" falls back to `true`, the program name is lowercased and the double space in the title
// becomes one. A name with a backslash, a number and an invisible character are left out. Of 201
// hidden names 200 stay, duplicates included.
test("a bad field or entry of the file costs only itself", async () => {
  const { games } = await start({
    enabled: "no",
    custom: [{ exe: "Moth.EXE", name: " Moth  Quest" }, { exe: "a\\b.exe", name: "B" }, null],
    hidden: [7, "\u200b", ...Array(201).fill("Chess")],
    noticeShown: true,
  });
  expect(await games.state()).toEqual({
    ...UNDETECTED,
    enabled: true,
    custom: [{ exe: "moth.exe", name: "Moth Quest" }],
    hidden: Array(200).fill("Chess"),
    noticeShown: true,
  });
});

test("each change is stored and announced, and a refused one is neither", async () => {
  const { games, system, stored } = await start(null);
  const refused = [
    games.setEnabled(unchecked(0)),
    games.hide(" \u202e", true),
    games.hide("Chess", unchecked("yes")),
    games.add(`${"a".repeat(97)}.exe`, "A"),
    games.add("a.exe", ""),
    games.remove("a.exe "),
  ];
  expect(await Promise.all(refused)).toEqual(Array(6).fill(null));

  // "A.exe" is the same program as "a.exe": its title replaces the first one and keeps that place
  // in the list.
  for (const exe of ["a.exe", "b.exe", "c.exe", "A.exe"]) await games.add(exe, ` Game ${exe}`);
  await games.remove("C.EXE");
  // Case is ignored when names are compared, but the last spelling is kept, so "Chess" replaces
  // "chess".
  for (const name of ["chess", "Go", "Chess"]) await games.hide(name, true);
  await games.hide("GO", false);
  games.noticeShown();
  games.noticeShown();
  const state = await games.setEnabled(false);

  const settings = {
    enabled: false,
    custom: [
      { exe: "a.exe", name: "Game A.exe" },
      { exe: "b.exe", name: "Game b.exe" },
    ],
    hidden: ["Chess"],
    noticeShown: true,
  };
  expect([stored("games.json"), state]).toEqual([settings, { ...UNDETECTED, ...settings }]);
  // Four adds, one removal, three hides, one unhide and the first `noticeShown` make 10
  // announcements, and `setEnabled` the last. The second `noticeShown` changed nothing and was not
  // announced.
  expect(system.sent("games:changed")).toEqual([...Array(10).fill(expect.anything()), state]);
});
