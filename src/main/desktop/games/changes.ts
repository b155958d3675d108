// What the person changes about their games, here or on their phone.
import { isBoolean } from "../../../../bridge/checks";
import { cleanGameName } from "../../../../bridge/gameNames";
import type { GameState } from "../../../../bridge/records/GameState";
import {
  changeGameSettings,
  dropCustomGame,
  gameSettings,
  noteCustomGame,
  noteHidden,
} from "./settings";
import {
  announceGames,
  checkGamesNow,
  gameState,
  isWatchingGames,
  stopSharing,
  tellFriends,
} from "./watch";

function announceAndCheck(): GameState {
  announceGames();
  void checkGamesNow();
  return gameState();
}

export function setGamesEnabled(enabled: boolean): GameState {
  changeGameSettings({ enabled });
  tellFriends();
  return announceAndCheck();
}

export function hideGame(name: string, hide: boolean): GameState {
  noteHidden(name, hide);
  if (hide) stopSharing(name);
  return announceAndCheck();
}

export function addGame(exe: string, name: string): GameState {
  noteCustomGame(exe, name);
  return announceAndCheck();
}

export function removeGame(exe: string): GameState {
  dropCustomGame(exe);
  return announceAndCheck();
}

export function markNoticeShown(): void {
  if (gameSettings().noticeShown) return;
  changeGameSettings({ noticeShown: true });
  announceGames();
}

/** What the person's phone has changed. */
export function applyRemoteActivity({ share, hide }: Record<string, unknown>): void {
  if (!isWatchingGames()) return;
  if (isBoolean(share)) setGamesEnabled(share);
  const name = cleanGameName(hide);
  if (name) hideGame(name, true);
}
