// Which game is being played: looked at every few seconds, told to friends and to the overlay.
import type { RunningProgram } from "../../../../bridge/records/GameState";
import { loadGameSettings } from "./settings";

type Share = (game: string | null) => void;

/** Once, when the app opens. */
export function startGameWatch(_share: Share): void {
  loadGameSettings();
}

/** Dropped while a check is under way. */
export function checkGamesNow(): void {}

/** The game that runs, also one whose name is never shared. */
export const runningGame = (): string | null => null;

export const isRunningGameExe = (_exe: string): boolean => false;

/** One listener, told of each change. */
export function watchRunningGame(_listener: (game: string | null) => void): void {}

/** The programs that have a window, to pick a game from. */
export const runningPrograms = async (): Promise<RunningProgram[]> => [];

/** What the person's phone has changed. */
export function applyRemoteActivity(_change: Record<string, unknown>): void {}
