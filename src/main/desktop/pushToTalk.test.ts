/*
 * Drives push to talk from the page's request to the events it gets back. `startHost` builds a
 * host for one platform with the package loader replaced; the tests then press keys through
 * `system`, or emit raw codes on `uIOhook`, and read with `heard` whether the page was told of
 * down or up. `heard` holds the whole history of its host, so later expectations repeat the
 * earlier flags. `system.hearsAllKeys` tells whether the hook is running.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type Platform, startDesktop } from "../../../tests/host/desktop";

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllEnvs();
});

/** What Windows tells of keyboards, by the places of the keys that it calls by these numbers. */
const keyboard = (places: Record<number, number>) => ({
  // Stands in for koffi: the function that maps keys answers with the key's place, or 0 for one
  // that isn't listed, and other functions answer 1.
  load: () => ({
    func: (definition: string) => (key: number) =>
      definition.includes("MapVirtualKeyExW") ? (places[key] ?? 0) : 1,
  }),
});

/** A fresh host, whose hook is that of `dev/shell`, unless `packages` has another. */
async function startHost(platform: Platform = "win32", packages = {}) {
  const played = () => import("../../../dev/shell/api/keyboardHook");
  // Unlike `vi.mock`, this isn't hoisted: it counts only for imports that come later, so it has to
  // precede `startDesktop`.
  vi.doMock("../basics/packages", async () => {
    const hook = await played();
    // These are functions, run at each load, so a test can count the loads or let one throw.
    // `packages` comes last to win over the defaults.
    const all = { "uiohook-napi": () => hook, koffi: () => keyboard({}), ...packages };
    return { loadPackage: (name: keyof typeof all) => all[name]() };
  });
  const { system, nimbro } = await startDesktop(platform);
  const { uIOhook } = await played();
  const { beginSession, endSessionLocally } = await import("../session/token");
  beginSession("token", "ada", false);
  const heard = () => system.sent("nimbro:event").map((event) => (event as { down: boolean }).down);
  return { system, nimbro, uIOhook, heard, signOut: endSessionLocally };
}

type Desktop = Awaited<ReturnType<typeof startHost>>;

// The third column is a key that must not count. Three presses of the right one give a single
// true, since only a change of state is passed on.
test.each([
  ["key:KeyQ", "Q", "Space"],
  ["key:Digit7", 7, "Q"],
  ["key:ControlLeft", "Ctrl", "Shift"],
  ["key:ShiftRight", "ShiftRight", "Shift"],
  ["key:OSRight", "MetaRight", "Ctrl"],
  ["key:F5", "F5", "Backquote"],
] as const)("%s is the key %s alone, however often it repeats", async (binding, key, other) => {
  const { system, nimbro, heard } = await startHost();
  expect(await nimbro.ptt.start(binding)).toBe("ok");
  for (const pressed of [other, key, key, key]) system.holdKey(pressed);
  system.holdMouseButton(4);
  system.releaseKey(other);
  expect(heard()).toEqual([true]);
  system.releaseKey(key);
  expect(heard()).toEqual([true, false]);
});

// Place 41 is the one bound as Backquote. The key that the hook calls Backslash lies there and is
// heard; the one it calls Backquote lies at 39, so it neither starts nor ends anything.
test("on Windows a key is known by its place, whatever it writes there", async () => {
  // A German one has VK_OEM_3 right of L, and VK_OEM_5 left of 1.
  const german = { koffi: () => keyboard({ 192: 39, 220: 41 }) };
  const { system, nimbro, heard } = await startHost("win32", german);
  await nimbro.ptt.start("key:Backquote");
  system.holdKey("Backquote");
  expect(heard()).toEqual([]);
  system.holdKey("Backslash");
  system.releaseKey("Backquote");
  expect(heard()).toEqual([true]);
});

// The code that comes up differs from the one that went down, yet both have to be read as the same
// key, or the page would never hear the false.
test("a key of the number pad comes up as it went down, though Shift is held since", async () => {
  const { nimbro, uIOhook, heard } = await startHost();
  for (const [binding, keycode, shifted] of [
    ["key:Numpad1", 79, 61007],
    ["key:Numpad5", 76, 57420],
  ] as const) {
    await nimbro.ptt.start(binding);
    uIOhook.emit("keydown", { keycode });
    uIOhook.emit("keyup", { keycode: shifted });
  }
  expect(heard()).toEqual([true, false, true, false]);
});

// Buttons are noted as down even while a key is bound. So the second event for button 4 counts as
// its release and tells nothing, the third is a press and the fourth a release.
test("on macOS, where a mouse button comes up as if pressed once more, it is let go", async () => {
  const { system, nimbro, heard } = await startHost("darwin");
  await nimbro.ptt.start("key:Space");
  system.holdMouseButton(4);
  // It has just been chosen by a press, and is still down.
  await nimbro.ptt.start("mouse:4");
  system.holdMouseButton(4);
  expect(heard()).toEqual([]);
  system.holdMouseButton(4);
  expect(heard()).toEqual([true]);
  system.holdMouseButton(4);
  expect(heard()).toEqual([true, false]);
});

test("a new binding takes over at once, and lets go of what is held", async () => {
  const { system, nimbro, heard, uIOhook } = await startHost();
  const start = vi.spyOn(uIOhook, "start");
  await nimbro.ptt.start("key:Backquote");
  system.holdKey("Backquote");
  await nimbro.ptt.start("mouse:4");
  expect(heard()).toEqual([true, false]);
  system.releaseKey("Backquote");
  system.holdMouseButton(5);
  system.holdMouseButton(4);
  expect(heard()).toEqual([true, false, true]);
  // The change of binding leaves the hook running rather than starting it again.
  expect(start).toHaveBeenCalledOnce();

  // These are turned away before they reach `startPtt`, which would first have let go of button 4
  // and added a false.
  for (const refused of ["mouse:2", "key:", "key:Key-Q"]) {
    expect(await nimbro.ptt.start(refused)).toBe("unavailable");
  }
  expect(heard()).toEqual([true, false, true]);
  // Nobody listens on for one that can't be had.
  expect(await nimbro.ptt.start("key:Lang5")).toBe("unavailable");
  // This one does get that far: the held button is let go, no key is found for the name, and the
  // hook stops.
  expect([heard(), system.hearsAllKeys()]).toEqual([[true, false, true, false], false]);
});

// Four ways to the same end: the page gets its false, and off macOS the hook stops at once. A
// later start has to work as if nothing had happened.
test.each<[string, (desktop: Desktop) => unknown]>([
  ["the page stops it", ({ nimbro }) => nimbro.ptt.stop()],
  ["the page is loaded again", ({ system }) => system.reloadPage()],
  ["the page crashes", ({ system }) => system.crashPage()],
  ["the session ends", ({ signOut }) => signOut()],
])("the key is let go, and no key is heard, once %s", async (_when, end) => {
  const desktop = await startHost();
  const { system, nimbro, heard } = desktop;
  await nimbro.ptt.start("key:Space");
  system.holdKey("Space");
  end(desktop);
  expect([heard(), system.hearsAllKeys()]).toEqual([[true, false], false]);
  system.holdKey("Space");

  expect(await nimbro.ptt.start("key:Space")).toBe("ok");
  system.holdKey("Space");
  expect(heard()).toEqual([true, false, true]);
});

// Locking and sleeping only let go of the key. Binding and hook stay, which is why the second
// round hears a true without another start.
test("the hook ends with the app alone; a locked or sleeping computer lets go of the key", async () => {
  const { system, nimbro, heard } = await startHost();
  await nimbro.ptt.start("key:Space");
  for (const leave of [system.lock, system.suspend]) {
    system.holdKey("Space");
    leave();
  }
  expect([heard(), system.hearsAllKeys()]).toEqual([[true, false, true, false], true]);
  system.quit();
  expect(system.hearsAllKeys()).toBe(false);
});

test("on macOS the hook stops only once nobody types, and goes on for whoever starts it again", async () => {
  const { system, nimbro, heard } = await startHost("darwin");
  await nimbro.ptt.start("key:Space");
  // Faked before the first key, as the quiet time is measured from the moment of the last one.
  vi.useFakeTimers();
  system.holdKey("Q");
  nimbro.ptt.stop();
  vi.advanceTimersByTime(400);
  system.releaseKey("Q");
  // Q goes down at 0 and up at 400. The timer fires at 500, finds only 100 ms of quiet and waits
  // 400 more: the hook still runs at 800 and is stopped at 900.
  vi.advanceTimersByTime(400);
  expect(system.hearsAllKeys()).toBe(true);
  vi.advanceTimersByTime(100);
  expect(system.hearsAllKeys()).toBe(false);

  await nimbro.ptt.start("key:Space");
  system.holdKey("Q");
  nimbro.ptt.stop();
  // Starting again clears the waiting timer; otherwise the hook would stop within the next 1000 ms
  // and Space would go unheard.
  await nimbro.ptt.start("key:Space");
  vi.advanceTimersByTime(1000);
  system.holdKey("Space");
  expect(heard()).toEqual([true]);
});

test("macOS asks for leave each time, unless this is done quietly", async () => {
  const { system, nimbro } = await startHost("darwin");
  system.allowDevice("accessibility", false);
  const answers = [];
  for (const quietly of [undefined, true, false]) {
    answers.push(await nimbro.ptt.start("key:Space", quietly));
  }
  expect([new Set(answers), system.hearsAllKeys()]).toEqual([new Set(["permission"]), false]);
  system.allowDevice("accessibility", true);
  expect(await nimbro.ptt.start("key:Space")).toBe("ok");
  // Asked with undefined, with false and in the last start; the quiet one isn't counted.
  expect(system.askedDevices()).toHaveLength(3);
});

// A failed load is remembered as null, so the second binding fails without a load or a log line. A
// failed start keeps the loaded hook, and the next request starts it.
test("a hook that can't be loaded is not tried again, one that can't start is", async () => {
  const log = vi.spyOn(console, "error").mockReturnValue();
  const broken = new Error("No such file");
  const loads = vi.fn(() => {
    throw broken;
  });
  const { nimbro } = await startHost("win32", { "uiohook-napi": loads });
  for (const binding of ["key:Space", "mouse:3"]) {
    expect(await nimbro.ptt.start(binding)).toBe("unavailable");
  }
  expect(loads).toHaveBeenCalledOnce();

  const { nimbro: next, uIOhook } = await startHost();
  vi.spyOn(uIOhook, "start").mockImplementationOnce(() => {
    throw broken;
  });
  expect([await next.ptt.start("key:Space"), await next.ptt.start("key:Space")]).toEqual([
    "unavailable",
    "ok",
  ]);
  expect(log.mock.calls).toEqual([
    ["Push to talk: the keyboard hook couldn't load:", broken],
    ["Push to talk: the keyboard hook couldn't start:", broken],
  ]);
});

test("on Linux the hook is left alone without an X display", async () => {
  vi.stubEnv("DISPLAY", "");
  const loads = vi.fn();
  const { nimbro } = await startHost("linux", { "uiohook-napi": loads });
  // The answer alone would prove little: the empty mock returns no hook, which ends in
  // "unavailable" as well. That it was never called shows that the check comes before the load.
  expect([await nimbro.ptt.start("key:Space"), loads.mock.calls]).toEqual(["unavailable", []]);
});
