/*
 * Plays a person at a Windows machine, with programs coming to the front, keys being pressed and
 * pages loading, and checks what the overlay does. start replaces the detection of games and the
 * Windows calls, and startOver goes on until the overlay lies over a running game. Time is faked:
 * most changes of the front window are noticed only when look lets one interval pass. The
 * overlay's page is played too, and the overlay stays hidden until loadPage has asked for its
 * info.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { startDesktop, unchecked } from "../../../../tests/host/desktop";

/**
 * Has to equal LOOK_EVERY_MS in overGame.ts, or look would run the check too often or not at all.
 */
const LOOK_MS = 750;
const TRIAL_MS = 45_000;
const FULL = { x: 0, y: 0, width: 1920, height: 1080 };
const SMALL = { x: 100, y: 100, width: 800, height: 600 };
/**
 * Its kind is a plain string here, not one of the allowed ones to the compiler, so it is passed
 * through unchecked.
 */
const CALL = { title: "Ada", kind: "dm", people: [], micOn: true, sharing: false, connected: true };

beforeEach(() => {
  // Comes before the desktop starts, so that the interval of the looks is set on the faked clock.
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** Somebody is signed in and has the app in front. The one game that is known is "Chess". */
async function start(settings: object = {}) {
  // follow does nothing until the app hands over its own function through watchRunningGame.
  const games = { running: null as string | null, follow: (_game: string | null) => {} };
  // Unlike vi.mock, doMock isn't hoisted: it works only for modules imported after it, so both
  // mocks come before startDesktop and the imports below.
  vi.doMock("../../basics/packages", async () => {
    const windowCalls = await import("../../../../dev/shell/api/windowCalls");
    return { loadPackage: () => windowCalls };
  });
  vi.doMock("../games/watch", async (load) => ({
    ...(await load<object>()),
    checkGamesNow: async () => {},
    runningGame: () => games.running,
    // Small letters, although the tests start "Chess.exe": names of programs are compared in lower
    // case. For any other game this is false, as for one that only Steam names.
    isRunningGameExe: (exe: string) => games.running === "Chess" && exe === "chess.exe",
    watchRunningGame(follow: typeof games.follow) {
      games.follow = follow;
    },
  }));
  const { system, nimbro, stored } = await startDesktop("win32", { "overlay.json": settings });
  const { startOverlay } = await import("./overlay");
  const { endSessionLocally, resumeSession } = await import("../../session/token");
  const { monitors } = await import("../../../../dev/shell/api/screen");
  startOverlay();
  system.focusWindow();

  const overlay = () => system.windows().find(({ url }) => url.endsWith("#overlay"));
  // Looked up at each call, since a new session gets a new window. It throws where a test wrongly
  // counts on an overlay.
  const page = () => {
    const window = overlay();
    if (!window) throw new Error("There is no overlay");
    return { url: window.url, window };
  };
  // Everything sent to the overlay's present window on that channel, oldest first.
  const told = (name: string) => system.sent(`overlay:${name}`, page().window);
  return {
    system,
    nimbro,
    stored,
    monitors,
    endSessionLocally,
    resumeSession,
    overlay,
    told,
    state: () => told("state").at(-1),
    commands: () => system.sent("overlay:command"),
    /** What the overlay's page does first, and what it asks for later. */
    loadPage: () => system.ask(page(), "overlay:info"),
    tell: (name: string, ...args: unknown[]) => system.tell(page(), `overlay:${name}`, ...args),
    // The game is set first, because following it leads to a look at once, which asks
    // runningGame().
    detect(game: string | null) {
      games.running = game;
      games.follow(game);
    },
    // Exactly one look falls into this time, wherever the last one was.
    look: () => vi.advanceTimersByTime(LOOK_MS),
  };
}

/** The game is in front, and the overlay lies over it. */
async function startOver(settings?: object) {
  // The program is in front before the game is detected, so the first look already finds it and no
  // time has to pass. The page loads last, as the window has to be there for that.
  const desktop = await start(settings);
  desktop.system.startProgram("Chess.exe", "Chess");
  desktop.detect("Chess");
  await desktop.loadPage();
  return desktop;
}

/**
 * Lies to the right of FULL, from x 1920 up to 3200.
 */
const SECOND = { x: 1920, y: 0, width: 1280, height: 720 };

// The last column is the display that gets covered, or null for no overlay at all. Chess.exe is
// known by name, so its size doesn't matter, and at x 2200 its window lies on the second display.
// "Steam's own" matches no program's name, so only filling the display counts: a height of 1040 on
// 1080 isn't enough. Chrome.exe fills it but is among NEVER_GAMES.
test.each([
  ["the game's own window, of any size", "Chess", "Chess.exe", SMALL, FULL],
  ["one on the second display", "Chess", "Chess.exe", { ...SMALL, x: 2200 }, SECOND],
  ["another small one", "Chess", "notes.exe", SMALL, null],
  ["one that fills the screen", "Steam's own", "launcher.exe", FULL, FULL],
  ["one that fills the second display", "Steam's own", "launcher.exe", SECOND, SECOND],
  ["one that leaves room for the taskbar", "Steam's own", "a.exe", { ...FULL, height: 1040 }, null],
  ["a browser that fills the screen", "Chess", "Chrome.exe", FULL, null],
])("while a game runs, %s: %s, %s", async (_, game, exe, bounds, covered) => {
  const { monitors, system, detect, overlay } = await start();
  monitors.displays = [FULL, SECOND];
  system.startProgram(exe, exe, bounds);
  detect(game);
  expect(overlay()?.bounds ?? null).toEqual(covered);
});

test("a game fills a fine display whose size in points is no whole number", async () => {
  const { monitors, system, detect, overlay, look } = await start();
  const { BrowserWindow } = await import("electron");
  const lay = vi.spyOn(BrowserWindow.prototype, "setBounds");
  // 1920 by 1080 pixels at 1.75 are about 1097.14 by 617.14 points, which the display rounds up to
  // 1098 by 618.
  monitors.scale = 1.75;
  monitors.displays = [{ x: 0, y: 0, width: 1098, height: 618 }];
  system.startProgram("launcher.exe", "Game", FULL);
  detect("Steam's own");
  look();
  // The window reports one point more than it was told, which isLaidOver allows. If that counted
  // as wrong, each look would lay it out again.
  expect(overlay()).toMatchObject({ bounds: { x: 0, y: 0, width: 1099, height: 619 } });
  // One call in two looks. The list of displays has a single entry, so it also serves as that
  // call's list of arguments.
  expect(lay.mock.calls).toEqual([monitors.displays]);
});

test("it follows the game: hidden with it, gone with it, and never where it is off", async () => {
  const { system, nimbro, overlay, state, detect, look, stored } = await startOver();
  const shown = { visible: true, focused: false, letsMouseThrough: true, onTop: "screen-saver" };
  expect(overlay()).toMatchObject({ ...shown, focusable: false, inTaskbar: false, zoom: 1 });
  expect(state()).toEqual({ visible: true, open: false, preview: false, game: "Chess" });
  expect(stored("overlay.json")).toMatchObject({ seenGames: ["Chess"] });

  // Windows may name no window in front for a moment. The look then changes nothing, so the
  // overlay doesn't flicker.
  system.bringForward(0);
  look();
  expect(overlay()).toMatchObject(shown);
  // Null puts the app itself in front, which is never taken for the game.
  system.bringForward(null);
  look();
  expect([overlay()?.visible, state()]).toMatchObject([false, { visible: false }]);
  system.bringForward("Chess.exe");
  look();
  expect(overlay()).toMatchObject(shown);

  await nimbro.overlay.set({ offGames: ["Chess"] });
  look();
  expect(overlay()?.visible).toBe(false);
  await nimbro.overlay.set({ offGames: [] });
  look();
  expect(overlay()?.visible).toBe(true);
  // Switching it off or on works at once, without waiting for a look.
  await nimbro.overlay.set({ enabled: false });
  expect([overlay()?.visible, system.heldGlobalKeys()]).toEqual([false, []]);
  await nimbro.overlay.set({ enabled: true });
  expect(overlay()?.visible).toBe(true);

  // The end of the game destroys the window, while the steps before only hid it.
  detect(null);
  expect([overlay(), system.heldGlobalKeys()]).toEqual([undefined, []]);
});

test("the key opens it, and gives the game the focus back", async () => {
  const { system, overlay, state, loadPage, detect, look, tell } = await start();
  system.startProgram("Chess.exe", "Chess");
  detect("Chess");
  // Its page is still loading.
  system.pressGlobalKey("Shift+`");
  // The press isn't lost: the overlay opens as soon as its page has loaded.
  expect(overlay()).toMatchObject({ visible: false });
  await loadPage();
  const open = { visible: true, focused: true, letsMouseThrough: false, inTaskbar: false };
  expect([overlay(), state()]).toMatchObject([open, { visible: true, open: true }]);
  // The overlay itself is now in front. A look must leave it alone and not take the game for gone.
  look();
  expect(overlay()).toMatchObject(open);

  system.pressGlobalKey("Shift+`");
  const closed = { visible: true, focused: false, letsMouseThrough: true, focusable: false };
  expect([overlay(), state()]).toMatchObject([closed, { visible: true, open: false }]);
  // The look before found the overlay in front and this one finds the game, so it closes the
  // overlay once more. That must change nothing.
  look();
  expect(overlay()).toMatchObject(closed);

  system.pressGlobalKey("Shift+`");
  tell("close");
  expect(overlay()).toMatchObject(closed);
  // With the app in front it is hidden, and no key brings it up.
  system.pressGlobalKey("Shift+`");
  system.bringForward(null);
  look();
  expect([overlay(), state()]).toMatchObject([
    { visible: false, focusable: false },
    { open: false },
  ]);
  // False says that nobody holds the key, so it reaches the program in front.
  expect(system.pressGlobalKey("Shift+`")).toBe(false);
});

test("the mute key works in a call and over the game, not where messages are written", async () => {
  // A key that is taken is reported with a warning, which is checked below and kept out of the
  // output.
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { system, nimbro, commands } = await startOver();
  // The mute key is held only during a call.
  expect(system.heldGlobalKeys()).toEqual(["Shift+`"]);
  nimbro.overlay.sendVoice(unchecked(CALL));
  expect(system.pressGlobalKey("Shift+M")).toBe(true);
  expect(commands()).toEqual([{ cmd: "mute" }]);

  // While the overlay is open a message may be written in it, and Shift+M has to be a letter
  // there.
  system.pressGlobalKey("Shift+`");
  expect(system.heldGlobalKeys()).toEqual(["Shift+`"]);
  system.pressGlobalKey("Shift+`");
  expect(system.heldGlobalKeys()).toEqual(["Shift+`", "Shift+M"]);

  system.takeGlobalKeys("Shift+F1");
  await nimbro.overlay.set({ openKey: "Shift+F1" });
  // The old key is let go although the new one can't be had, and the mute key stays.
  expect(system.heldGlobalKeys()).toEqual(["Shift+M"]);
  expect(warn).toHaveBeenCalledWith("[overlay] Shift+F1 is taken by another app");
  // Nothing is taken any more. The next change of settings calls holdKeys, which tries the missing
  // key again.
  system.takeGlobalKeys();
  await nimbro.overlay.set({ muteKey: null });
  expect(system.heldGlobalKeys()).toEqual(["Shift+F1"]);
});

test("right after the game has gone from the front, the keys are letters again", async () => {
  const { system, nimbro, commands, overlay } = await startOver();
  nimbro.overlay.sendVoice(unchecked(CALL));
  // No look passes between the notes coming to the front and the press, so the key's own handler
  // has to notice that the game is gone. The first two steps bring the overlay back for the second
  // key.
  for (const key of ["Shift+M", "Shift+`"]) {
    system.bringForward("Chess.exe");
    vi.advanceTimersByTime(LOOK_MS);
    system.startProgram("notes.exe", "Notes", SMALL);
    system.pressGlobalKey(key);
    expect(overlay()?.visible).toBe(false);
  }
  expect(commands()).toEqual([]);
});

test("a trial lies open over the app until it is closed or its time is up", async () => {
  const { system, nimbro, overlay, state, loadPage, detect, told } = await start();
  nimbro.overlay.preview(true);
  await loadPage();
  expect(state()).toEqual({ visible: true, open: true, preview: true, game: null });
  expect(system.sent("overlay:settings").at(-1)).toMatchObject({ previewing: true });
  // The overlay's own page isn't sent the settings; the app's page is.
  expect(told("settings")).toEqual([]);
  system.pressGlobalKey("Shift+`");
  expect(overlay()).toBeUndefined();
  // Only the app's window is left, and it has the keyboard again.
  expect(system.windows()).toMatchObject([{ focused: true }]);
  expect(system.sent("overlay:settings").at(-1)).toMatchObject({ previewing: false });

  nimbro.overlay.preview(true);
  await loadPage();
  system.startProgram("Chess.exe", "Chess");
  // The looks begin now, but each returns early while the trial runs, so the game stays out of the
  // state.
  detect("Chess");
  vi.advanceTimersByTime(TRIAL_MS - 1);
  expect(state()).toMatchObject({ preview: true, game: null });
  // The trial ends in this millisecond. As 45,000 is 60 times 750, a look falls due in it as well,
  // and the game has its overlay without further waiting.
  vi.advanceTimersByTime(1);
  expect(state()).toEqual({ visible: true, open: false, preview: false, game: "Chess" });
});

test("whatever ends a session, the next person gets a new page that knows nothing", async () => {
  const { system, nimbro, overlay, loadPage, look, told, ...session } = await startOver();
  nimbro.overlay.sendVoice(unchecked(CALL));
  const ids = [overlay()?.id];
  session.endSessionLocally();
  expect([overlay(), system.heldGlobalKeys()]).toEqual([undefined, []]);
  // The main window's page has yet to hear of it.
  nimbro.overlay.sendVoice(unchecked(CALL));
  look();
  expect(overlay()).toBeUndefined();

  session.resumeSession("another", "grace");
  await loadPage();
  expect(overlay()).toMatchObject({ visible: true });
  ids.push(overlay()?.id);
  // The first thing the new page hears is that there is no call, and it hears nothing of the one
  // before.
  expect(told("voice")).toEqual([null]);

  // This time no session ended in between, and the window is replaced all the same.
  session.resumeSession("third", "linus");
  ids.push(overlay()?.id);
  expect(new Set(ids).size).toBe(3);
});

test("notifications pop up in the game only where somebody sees them", async () => {
  const { system, nimbro, overlay, loadPage, told } = await start();
  const request = { conversationId: null, title: "Ada", body: "Hi", icon: null };
  // Tells the two ways apart by whether the system's count grew. Each key is used once, so no
  // notification can take the place of an earlier one.
  const show = (key: string) => {
    const before = system.notifications().length;
    nimbro.notifications.show({ ...request, key });
    return system.notifications().length === before ? "in the game" : "by the system";
  };
  expect(show("early")).toBe("by the system");
  system.startProgram("Chess.exe", "Chess");
  nimbro.overlay.preview(true);
  expect(show("while it loads")).toBe("by the system");
  await loadPage();

  // What stands before the colon decides the kind: a bare "call" is a message like "a1b2", while
  // "call:1" is a call. Those of friends go to the system until their popups are switched on
  // below.
  expect(["a1b2", "call", "call:1", "nebula:1", "live:1", "linked:1", "hang:1"].map(show)).toEqual([
    ...Array(5).fill("in the game"),
    ...Array(2).fill("by the system"),
  ]);
  await nimbro.overlay.set({ popups: { friends: true, messages: false } });
  expect(["linked:2", "a1b3"].map(show)).toEqual(["in the game", "by the system"]);
  // The six that came up in the game, in the order shown; "linked:2" is the friend.
  const kinds = ["message", "message", "call", "constellation", "message", "friend"];
  expect(told("toast")).toMatchObject(kinds.map((kind) => ({ ...request, kind })));
  nimbro.notifications.clear("a1b2");
  expect(told("clear-toast")).toEqual(["a1b2"]);

  // A crashed page can show nothing, so the system has to take over again.
  system.crashPage(overlay());
  expect(show("call:2")).toBe("by the system");
});

test("a page that crashes while it is open lets go of the mouse and the keyboard", async () => {
  const { system, overlay, loadPage, look, state } = await startOver();
  system.pressGlobalKey("Shift+`");
  system.crashPage(overlay());
  expect(overlay()).toMatchObject({ visible: false, letsMouseThrough: true, focused: false });
  look();
  // A press while the page is gone must not be remembered: after the reload the overlay is back
  // but not open.
  system.pressGlobalKey("Shift+`");
  system.reloadPage(overlay());
  await loadPage();
  expect([overlay(), state()]).toMatchObject([{ visible: true }, { visible: true, open: false }]);
});

test("it closes when the person goes back to the game by another way than its key", async () => {
  const { system, overlay, look } = await startOver();
  system.pressGlobalKey("Shift+`");
  // This look notes that the overlay has the keyboard. Without it the next one couldn't tell that
  // the person has left the overlay.
  look();
  system.bringForward("Chess.exe");
  look();
  expect(overlay()).toMatchObject({ visible: true, letsMouseThrough: true, focusable: false });
});

test("its page commands the call, and the main window tells of it; neither does the other's", async () => {
  const { system, nimbro, commands, tell, told } = await startOver();
  // Only known commands pass, and without the extra field. The 7 stands for what isn't even a
  // text.
  for (const cmd of ["leave", "answer", "decline", "quit", 7]) tell("command", { cmd, extra: 1 });
  tell("command", null);
  // Each page tries what only the other may do: the overlay tells of a call, the main window gives
  // a command. Neither leaves a trace below.
  tell("voice", CALL);
  nimbro.overlay.command({ cmd: "mute" });
  expect(commands()).toEqual([{ cmd: "leave" }, { cmd: "answer" }, { cmd: "decline" }]);

  const person = {
    id: "a-1",
    displayName: "x".repeat(70),
    avatarVersion: 3,
    speaking: 1,
    me: true,
  };
  // 63 entries, of which the first 50 are looked at. "a b" is no id and "b" has no name, which
  // leaves 48.
  const people = [
    person,
    { id: "a b", displayName: "Ada" },
    { id: "b" },
    ...Array(60).fill(person),
  ];
  nimbro.overlay.sendVoice(unchecked({ people, kind: "stage", title: 1, connected: "yes" }));
  const cleaned = { id: "a-1", displayName: "x".repeat(64), avatarVersion: null, speaking: false };
  expect(told("voice")).toEqual([
    null,
    {
      title: "",
      kind: "dm",
      people: Array(48).fill({ ...cleaned, muted: false, me: true }),
      micOn: false,
      sharing: false,
      connected: false,
    },
  ]);
  // No list of people means no call, so the mute key isn't held either.
  nimbro.overlay.sendVoice(unchecked({ people: "all" }));
  expect(told("voice").at(-1)).toBeNull();
  expect(system.heldGlobalKeys()).toEqual(["Shift+`"]);
});

test("a call goes with the page that had it, when that crashes", async () => {
  const { system, nimbro, told } = await startOver();
  nimbro.overlay.sendVoice(unchecked(CALL));
  // With no window named, the main window's page crashes. It can't report the end of its call any
  // more, so the app does that for it.
  system.crashPage();
  expect(told("voice")).toEqual([null, CALL, null]);
  expect(system.heldGlobalKeys()).toEqual(["Shift+`"]);
});

test("the game's window is found among those that can be shared", async () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  const { system, commands, tell, told } = await startOver();
  const { programs } = await import("../../../../dev/shell/api/programs");
  // The id of a window's capture source contains its handle, and that is how the game is found,
  // not by its name.
  const id = `window:${programs.foreground}:0`;
  const share = async () => {
    tell("command", { cmd: "share-game" });
    // No time passes, but promises get to settle, so the search for the source is finished.
    await vi.advanceTimersByTimeAsync(0);
  };
  system.setCaptureSources([
    { id: "window:1:0", name: "Notes" },
    { id, name: "Chess" },
  ]);
  await share();
  expect(commands()).toEqual([{ cmd: "share-game", sourceId: id }]);

  system.setCaptureSources([]);
  await share();
  // Null makes the listing itself fail, unlike the empty list before, and that has a message of
  // its own.
  system.setCaptureSources(null);
  await share();
  expect(told("problem")).toEqual([
    "Couldn't find the game's window to share.",
    "Couldn't share the game.",
  ]);
  expect(error).toHaveBeenCalledWith("[overlay] sharing the game failed", expect.any(Error));
  // Neither failure sent a command to the main window.
  expect(commands()).toHaveLength(1);
});

test("it keeps away while the app says goodbye, though the game comes to the front", async () => {
  const { system, overlay, look } = await startOver();
  const { goodbyeFirst } = await import("../goodbye");
  const { mainWindow } = await import("../../windows/mainWindow");
  system.bringForward(null);
  look();
  // From here on mayCover says no, so the look below hides the overlay even with the game in
  // front.
  goodbyeFirst(mainWindow());
  system.bringForward("Chess.exe");
  look();
  expect(overlay()?.visible).toBe(false);
});
