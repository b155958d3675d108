/*
 * Runs the shortcuts on a simulated desktop: choices in the dock menu on macOS, later starts with
 * task arguments on Windows. Both ways end in one pending action, which `take` hands out once.
 */
import { expect, test } from "vitest";
import { EVENT_CHANNEL } from "../../../bridge/contract";
import { type Platform, startDesktop } from "../../../tests/host/desktop";

async function start(platform: Platform) {
  const desktop = await startDesktop(platform);
  // This is what listens for `second-instance`, the event by which a later start arrives.
  (await import("./singleInstance")).claimDataFolder();
  (await import("./shortcuts")).setupShortcuts();
  return desktop;
}

test("the dock menu delivers its actions, and the newest waits to be taken once", async () => {
  const { system, nimbro } = await start("darwin");
  expect([system.jumpList(), system.dockMenu()]).toEqual([
    [],
    ["New message", ["Set status", ["Online", "Away", "Do not disturb"]], "Quiet hours…"],
  ]);
  system.chooseInDock("New message");
  system.chooseInDock("Do not disturb");
  expect(system.sent(EVENT_CHANNEL)).toEqual([
    { type: "shortcut", action: "new-message" },
    { type: "shortcut", action: "status:dnd" },
  ]);
  const { take } = nimbro.shortcuts;
  // The second choice replaced the first, and taking it leaves null.
  expect([await take(), await take()]).toEqual(["status:dnd", null]);
});

// The first argument that names a known action wins: `status:busy` is none and is passed over. In
// the third row the link is handled first, so the task is never looked at.
test.each([
  [["--nimbro-task=status:busy", "--nimbro-task=quiet-hours"], "quiet-hours"],
  [["--nimbro-task=quiet-hours", "--nimbro-task=new-message"], "quiet-hours"],
  [["--nimbro-task=quiet-hours", "nimbro://c/AbCdEf12"], null],
  [["quiet-hours"], null],
])("a later start with %j leaves %s", async (argv, action) => {
  const { system, nimbro } = await start("win32");
  system.startAgain(argv);
  expect(await nimbro.shortcuts.take()).toBe(action);
});
