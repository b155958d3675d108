import { expect, test, vi } from "vitest";
import { startDesktop } from "../../../../tests/host/desktop";

const START = "2025-03-03T14:00:00.000Z";
const later = (ms: number) => new Date(Date.parse(START) + ms).toISOString();

/** The programs of Windows are played, and answer within a few turns. */
async function settled(): Promise<void> {
  for (let turn = 0; turn < 20; turn++) await new Promise(setImmediate);
}

/** A Windows machine, on which the app has just opened. */
async function start(settings: unknown = null) {
  vi.useFakeTimers({ now: new Date(START), toFake: ["Date", "setInterval", "clearInterval"] });
  const { system, nimbro } = await startDesktop("win32", { "games.json": settings });
  const { standInForWindowsPrograms } = await import("../../../../dev/shell/windowsPrograms");
  standInForWindowsPrograms(undefined);
  const { applyRemoteActivity } = await import("./changes");
  const watch = await import("./watch");
  const friendsSee = vi.fn();
  const overlaySees = vi.fn();
  watch.watchRunningGame(overlaySees);

  applyRemoteActivity({ share: false });
  watch.startGameWatch(friendsSee);
  await settled();
  return {
    ...watch,
    system,
    games: nimbro.games,
    applyRemoteActivity,
    /** What they were told since the last time. */
    told: () => [friendsSee, overlaySees].map((tell) => tell.mock.calls.splice(0).flat()),
    async nextCheck() {
      // A check that is under way would be the only one.
      await settled();
      vi.advanceTimersByTime(15_000);
      await settled();
    },
  };
}

test("a game is shared while it runs, whichever of its programs does", async () => {
  const { system, games, told, nextCheck, isRunningGameExe } = await start();
  system.startProgram("GW2-64.EXE");
  await nextCheck();
  const seen = {
    current: "Guild Wars 2",
    detected: "Guild Wars 2",
    since: later(15_000),
    exe: "gw2-64.exe",
  };
  expect([await games.state(), told()]).toEqual([
    expect.objectContaining({ supported: true, enabled: true, ...seen }),
    [["Guild Wars 2"], ["Guild Wars 2"]],
  ]);

  system.startProgram("gw2.exe");
  system.endProgram("GW2-64.EXE");
  await nextCheck();
  expect(await games.state()).toMatchObject(seen);
  expect(["GW2.exe", "cs2.exe"].map(isRunningGameExe)).toEqual([true, false]);

  expect(await games.setEnabled(false)).toMatchObject({ ...seen, current: null });
  expect([await games.setEnabled(true), told()]).toMatchObject([
    seen,
    [[null, "Guild Wars 2"], []],
  ]);

  system.endProgram("gw2.exe");
  await nextCheck();
  expect([await games.state(), told()]).toMatchObject([
    { current: null, detected: null, since: null, exe: null },
    [[null], [null]],
  ]);
});

test("the overlay follows a game that is hidden from friends; they see the next one", async () => {
  const { system, games, told, nextCheck, runningGame } = await start();
  system.startProgram("cs2.exe");
  system.startProgram("Moth.exe");
  system.startProgram("steam.exe");
  system.playInSteam({ id: 730, name: "Counter-Strike™ 2" });
  await nextCheck();
  expect(await games.hide("counter-strike 2", true)).toMatchObject({ detected: null, since: null });
  await games.add("MOTH.exe", "Moth Quest");
  await nextCheck();
  expect(told()).toEqual([
    ["Counter-Strike 2", null, "Moth Quest"],
    ["Counter-Strike 2", "Moth Quest"],
  ]);

  await games.remove("moth.exe");
  await nextCheck();
  expect([await games.state(), runningGame()]).toMatchObject([
    { detected: null },
    "Counter-Strike 2",
  ]);

  system.playInSteam({ id: 400, name: "Portal" });
  await nextCheck();
  expect([await games.state(), runningGame()]).toMatchObject([
    { detected: "Portal" },
    "Counter-Strike 2",
  ]);
});

test.each([
  ["cs2.exe", "Counter-Strike™ 2"],
  ["moth.exe", "Moth Quest"],
])("%s, hidden under a name of my own, is hidden under Steam's too", async (exe, name) => {
  const { system, games, nextCheck, runningGame } = await start({
    custom: [{ exe, name: "Homework" }],
    hidden: ["Homework"],
  });
  system.startProgram(exe);
  system.startProgram("steam.exe");
  system.playInSteam({ id: 730, name });
  await nextCheck();
  expect([await games.state(), runningGame()]).toMatchObject([{ detected: null }, "Homework"]);
});

test.each(["Chess", "God of War Ragnarök", "仙剑奇侠传", "Moth™ Quest"])(
  "Steam says that it runs %s, in all its letters",
  async (name) => {
    const { system, games, told, nextCheck } = await start();
    system.playInSteam({ id: 2322010, name });
    await nextCheck();
    expect(told()).toEqual([[], []]);

    system.startProgram("steam.exe");
    await nextCheck();
    expect([await games.state(), told()]).toMatchObject([
      { current: name, exe: null },
      [[name], [name]],
    ]);

    await games.hide(name, true);
    await nextCheck();
    expect(told()).toEqual([[null], []]);
    system.playInSteam(null);
    await nextCheck();
    expect(told()).toEqual([[], [null]]);
  },
);

test("my phone stops the sharing and hides a game", async () => {
  const { system, games, applyRemoteActivity, nextCheck, told } = await start();
  system.startProgram("cs2.exe");
  await nextCheck();
  applyRemoteActivity({ share: false, hide: " Counter-Strike  2" });
  expect([await games.state(), told()]).toMatchObject([
    { enabled: false, hidden: ["Counter-Strike 2"], detected: null },
    [["Counter-Strike 2", null, null], ["Counter-Strike 2"]],
  ]);
  applyRemoteActivity({ share: "yes", hide: "\u200b" });
  expect(await games.state()).toMatchObject({ enabled: false, hidden: ["Counter-Strike 2"] });
});

test("a game can be picked from the programs that have a window", async () => {
  const { system, games } = await start();
  expect(await games.running()).toEqual([]);
  system.startProgram("Moth.exe", " Moth \u200b Quest™");
  system.startProgram("steam.exe");
  system.startProgram("explorer.exe", "Downloads");
  system.startProgram("Notepad.exe", "\u200b");
  system.startProgram("Jeu d’été.exe", "Été");
  system.startProgram("MOTH.exe", "Settings");
  system.startProgram("Chess.exe", "Échecs");
  expect(await games.running()).toEqual([
    { exe: "chess.exe", title: "Échecs" },
    { exe: "moth.exe", title: "Moth Quest™" },
    { exe: "notepad.exe", title: "Notepad" },
  ]);
});
