// Which game is being played: looked at every few seconds, told to friends and to the overlay.
import { app } from "electron";
import { channelName } from "../../../../bridge/contract";
import type { GameState } from "../../../../bridge/records/GameState";
import { sendToPages } from "../../basics/events";
import { isWindows } from "../../basics/platform";
import { runningExes } from "./commands";
import { isHidden, isSameName, matchGame } from "./matching";
import { gameSettings, loadGameSettings } from "./settings";
import { steamGame } from "./steam";

const CHECK_EVERY_MS = 15_000;

interface SharedGame {
  name: string;
  since: string;
  /** A game that Steam names has none. */
  exe: string | null;
}

/** Never one whose name is hidden. */
let shared: SharedGame | null = null;
/** Hidden or not. */
let running: string | null = null;
let checking = false;
let share: ((game: string | null) => void) | null = null;
let onRunningGame: ((game: string | null) => void) | null = null;

export function gameState(): GameState {
  const { name = null, since = null, exe = null } = shared ?? {};
  const settings = gameSettings();
  const current = settings.enabled ? name : null;
  return { supported: isWindows, current, detected: name, since, exe, ...settings };
}

export const announceGames = (): void =>
  sendToPages(channelName(["games", "onChange"]), gameState());

export const tellFriends = (): void => share?.(gameState().current);

/** At once, instead of with the next check. */
export function stopSharing(name: string): void {
  if (!shared || !isSameName(shared.name, name)) return;
  shared = null;
  tellFriends();
}

async function detect() {
  const exes = await runningExes();
  const { custom, hidden } = gameSettings();
  const runs = matchGame(exes, custom);
  const name = matchGame(exes, custom, hidden);
  if (name) {
    const exe = exes.find((each) => matchGame([each], custom, hidden) === name);
    return { name, exe: exe ?? null, runs };
  }
  const steams = exes.includes("steam.exe") ? await steamGame() : null;
  // Every game found here is hidden, maybe under a name of the person's own. Steam has the usual one,
  // and where that isn't known, it may well mean that very game.
  const usual = exes.filter((exe) => matchGame([exe], custom)).map((exe) => matchGame([exe], []));
  const isAnother = (name: string) => usual.every((each) => each && !isSameName(each, name));
  // Asked anew: it may have been hidden since.
  const mayShow = steams && isAnother(steams) && !isHidden(steams, gameSettings().hidden);
  return { name: mayShow ? steams : null, exe: null, runs: runs ?? steams };
}

async function check(): Promise<void> {
  const { name, exe, runs } = await detect();
  if (name !== (shared?.name ?? null)) {
    shared = name ? { name, since: new Date().toISOString(), exe } : null;
    tellFriends();
    announceGames();
  }
  if (runs !== running) {
    running = runs;
    onRunningGame?.(running);
  }
}

/** Dropped while a check is under way. */
export async function checkGamesNow(): Promise<void> {
  if (checking || !isWindows) return;
  checking = true;
  try {
    await check();
  } catch (error) {
    console.error("Game check failed", error);
  } finally {
    checking = false;
  }
}

export const isWatchingGames = (): boolean => share !== null;

/** Once, when the app opens. */
export function startGameWatch(tell: (game: string | null) => void): void {
  loadGameSettings();
  share = tell;
  if (!isWindows) return;
  void checkGamesNow();
  const checks = setInterval(checkGamesNow, CHECK_EVERY_MS);
  app.on("will-quit", () => clearInterval(checks));
}

/** The game that runs, also one whose name is never shared. */
export const runningGame = (): string | null => running;

export const isRunningGameExe = (exe: string): boolean =>
  running !== null && matchGame([exe.toLowerCase()], gameSettings().custom) === running;

/** One listener, told of each change. */
export function watchRunningGame(listener: (game: string | null) => void): void {
  onRunningGame = listener;
}
