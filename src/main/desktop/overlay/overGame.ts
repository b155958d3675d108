// Lays the overlay over the game while that is in front.
import { app, type Rectangle } from "electron";
import { getSessionToken } from "../../session/token";
import { isRunningGameExe, runningGame } from "../games/watch";
import { isSayingGoodbye } from "../goodbye";
import { displayOf, fillsDisplay, inPoints } from "./displays";
import { noteGame, overlaySettings } from "./settings";
import { closeOverlay, dropOverlay, hideOverlay, isTrying, showOverlay } from "./showing";
import { type SystemWindows, systemWindows } from "./systemWindows";
import { overlayWindow } from "./window";

const LOOK_EVERY_MS = 750;

/** A game that only Steam names is known by filling the screen, as these do too. */
const NEVER_GAMES = new Set([
  "explorer.exe",
  "chrome.exe",
  "msedge.exe",
  "firefox.exe",
  "opera.exe",
  "brave.exe",
  "vlc.exe",
  "nimbro.exe",
  "electron.exe",
  "steamwebhelper.exe",
  "steam.exe",
  "obs64.exe",
  "discord.exe",
]);

let looking: NodeJS.Timeout | undefined;
let gameWindow = 0;
/** The overlay had the keyboard when last looked at. */
let wasOverlayInFront = false;

/** The handle of the window last found to be the game; 0 for none. */
export const lastGameWindow = (): number => gameWindow;

const GAME = {
  isTrial: false,
  giveFocusBack() {
    if (gameWindow) systemWindows()?.focus(gameWindow);
  },
  lookAgain: () => look(),
};

function mayCover(game: string | null): boolean {
  const { enabled, offGames } = overlaySettings();
  const isWanted = enabled && getSessionToken() !== null && !isSayingGoodbye();
  return isWanted && game !== null && !offGames.includes(game);
}

function ownHandle(): number {
  const handle = overlayWindow()?.getNativeWindowHandle();
  if (!handle) return 0;
  return handle.length >= 8 ? Number(handle.readBigUInt64LE()) : handle.readUInt32LE();
}

const isOwnProcess = (pid: number) => app.getAppMetrics().some((process) => process.pid === pid);

/** Whether a program's window is the game's, or fills the screen as only a game should. */
function isGame(windows: SystemWindows, pid: number, bounds: Rectangle | null): boolean {
  const program = windows.programOf(pid);
  if (program === null) return false;
  if (isRunningGameExe(program)) return true;
  return !NEVER_GAMES.has(program) && bounds !== null && fillsDisplay(bounds);
}

function look(): void {
  if (isTrying()) return;
  const windows = systemWindows();
  if (!windows || !mayCover(runningGame())) {
    hideOverlay();
    return;
  }
  const inFront = windows.foreground();
  if (inFront === 0) return;
  const leavesOverlay = wasOverlayInFront;
  wasOverlayInFront = inFront === ownHandle();
  if (wasOverlayInFront) return;
  const pid = windows.processOf(inFront);
  const bounds = inPoints(windows.boundsOf(inFront));
  if (!isOwnProcess(pid) && isGame(windows, pid, bounds)) {
    gameWindow = inFront;
    showOverlay(GAME, displayOf(bounds));
    // Gone back to the game by Alt+Tab, the person wants the mouse there too.
    if (leavesOverlay) closeOverlay();
  } else {
    hideOverlay();
  }
}

/** Nothing comes of it while there is no game to cover. */
export function startLooking(): void {
  if (looking || !runningGame()) return;
  looking = setInterval(look, LOOK_EVERY_MS);
  look();
}

export function stopLooking(): void {
  clearInterval(looking);
  looking = undefined;
  gameWindow = 0;
}

export function followGame(game: string | null): void {
  if (game) noteGame(game);
  if (game && overlaySettings().enabled && getSessionToken()) {
    startLooking();
  } else {
    stopLooking();
    if (!isTrying()) dropOverlay();
  }
}
