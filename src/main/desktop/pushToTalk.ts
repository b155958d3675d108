// Tells the page that asked when one key or mouse button goes down and up, whatever program is in
// front.
import { type BrowserWindow, powerMonitor, systemPreferences } from "electron";
import type { PttStart } from "../../../bridge/groups/ptt";
import { forward } from "../basics/events";
import { loadPackage } from "../basics/packages";
import { isMac, isWindows } from "../basics/platform";
import { watchSession } from "../session/token";
import { whenPageGoes } from "../windows/pageEnd";
import { createKeyReader, keyNumber } from "./pushToTalkKeys";

type Hook = typeof import("uiohook-napi");

const QUIET_MS = 500;

/** Undefined until it is first needed, and null where it can't be had. */
let hook: Hook | null | undefined;
let running = false;
let lastKeyAt = 0;
let stopTimer: NodeJS.Timeout | undefined;
/** The mouse buttons that are down, of those that went down while the hook was running. */
const pressedButtons = new Set<unknown>();

/** Who hears of which input: "key:" and the key's number, or a mouse button as in the binding. */
let watched: { input: string; window: BrowserWindow } | null = null;
let held = false;
let stopFollowing = () => {};

function tell(down: boolean): void {
  if (down === held || !watched) return;
  held = down;
  forward({ type: "ptt", down }, [watched.window]);
}

function hear(input: string, down: boolean): void {
  if (input === watched?.input) tell(down);
}

function hearKey(number: number, down: boolean): void {
  lastKeyAt = performance.now();
  hear(`key:${number}`, down);
}

/** On macOS the hook tells of most buttons that come up as if they were pressed once more. */
function hearPress(button: unknown): void {
  const comesUp = pressedButtons.delete(button) && isMac;
  if (!comesUp) pressedButtons.add(button);
  hear(`mouse:${button}`, !comesUp);
}

function listen(loaded: Hook): void {
  const { uIOhook } = loaded;
  const numberOf = createKeyReader(loaded);
  uIOhook.on("keydown", ({ keycode }) => hearKey(numberOf(keycode), true));
  uIOhook.on("keyup", ({ keycode }) => hearKey(numberOf(keycode), false));
  uIOhook.on("mousedown", ({ button }) => hearPress(button));
  uIOhook.on("mouseup", ({ button }) => {
    pressedButtons.delete(button);
    hear(`mouse:${button}`, false);
  });
  // What is let go on a locked screen or in its sleep, nobody hears of.
  powerMonitor.on("lock-screen", () => tell(false));
  powerMonitor.on("suspend", () => tell(false));
  powerMonitor.on("unlock-screen", () => pressedButtons.clear());
}

function load(): Hook | null {
  // Without an X display, its start would end the whole process.
  if (!isMac && !isWindows && !process.env.DISPLAY) return null;
  try {
    const loaded = loadPackage("uiohook-napi");
    listen(loaded);
    return loaded;
  } catch (error) {
    console.error("Push to talk: the keyboard hook couldn't load:", error);
    return null;
  }
}

function inputOf(binding: string, { UiohookKey }: Hook): string | null {
  if (!binding.startsWith("key:")) return binding;
  const number = keyNumber(binding.slice("key:".length), UiohookKey);
  return number === undefined ? null : `key:${number}`;
}

function run({ uIOhook }: Hook): boolean {
  clearTimeout(stopTimer);
  try {
    if (!running) {
      pressedButtons.clear();
      uIOhook.start();
    }
    running = true;
  } catch (error) {
    console.error("Push to talk: the keyboard hook couldn't start:", error);
  }
  return running;
}

/** Whoever asked before is told that the key is up, and hears no more. */
function letGo(): void {
  tell(false);
  watched = null;
  stopFollowing();
}

function watch(window: BrowserWindow, binding: string, quietly: boolean): PttStart {
  if (hook === undefined) hook = load();
  const input = hook && inputOf(binding, hook);
  if (!hook || !input) return "unavailable";
  if (isMac && !systemPreferences.isTrustedAccessibilityClient(!quietly)) return "permission";
  if (!run(hook)) return "unavailable";
  watched = { input, window };
  const ends = [whenPageGoes(window.webContents, stopPtt), watchSession({ onEnd: stopPtt })];
  stopFollowing = () => {
    for (const end of ends) end();
  };
  return "ok";
}

/** As the contract has it. There is one binding for all pages: the newest. */
export function startPtt(window: BrowserWindow, binding: string, quietly = false): PttStart {
  letGo();
  const answer = watch(window, binding, quietly);
  if (answer !== "ok") stopPtt();
  return answer;
}

export function stopPtt(): void {
  letGo();
  clearTimeout(stopTimer);
  if (running) stopHook();
}

/**
 * On macOS the hook's own thread waits for this one with every key, and this one for that as the hook
 * stops. Both at once would freeze the app, so it stops only while nobody types.
 */
function stopHook(): void {
  const quietMs = performance.now() - lastKeyAt;
  if (isMac && quietMs < QUIET_MS) {
    stopTimer = setTimeout(stopHook, QUIET_MS - quietMs);
    return;
  }
  running = false;
  try {
    hook?.uIOhook.stop();
  } catch {
    // It has ended by itself.
  }
}
