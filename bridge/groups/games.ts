import { askFor, hear, tell } from "../operation";
import type { GameState, RunningProgram } from "../records/GameState";

/** Detection of the game being played. Each change answers the new state. */
export const games = {
  state: askFor<[], GameState | null>(null),
  setEnabled: askFor<[enabled: boolean], GameState | null>(null),
  hide: askFor<[name: string, hide: boolean], GameState | null>(null),
  add: askFor<[exe: string, name: string], GameState | null>(null),
  remove: askFor<[exe: string], GameState | null>(null),
  /** The programs that have a window, to pick a game from. */
  running: askFor<[], RunningProgram[]>([]),
  noticeShown: tell<[]>(),
  /** Not the event "games:changed", which is about the games on a profile. */
  onChange: hear<GameState>(),
};
