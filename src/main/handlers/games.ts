/*
 * Checks and cleans what a page sends about games before the desktop code changes any settings. A
 * refused change answers `null`, while operations that use no arguments are passed straight
 * through.
 */
import { isBoolean } from "../../../bridge/checks";
import { cleanGameName } from "../../../bridge/gameNames";
import type { games } from "../../../bridge/groups/games";
import {
  addGame,
  hideGame,
  markNoticeShown,
  removeGame,
  setGamesEnabled,
} from "../desktop/games/changes";
import { runningPrograms } from "../desktop/games/programs";
import { isExe } from "../desktop/games/settings";
import { gameState } from "../desktop/games/watch";
import type { HostSide } from "./frame";

export const gamesHandlers: HostSide<typeof games> = {
  state: gameState,
  setEnabled: (enabled) => (isBoolean(enabled) ? setGamesEnabled(enabled) : null),
  // The name is cleaned before it is tested, so one made of invisible characters ends up empty and
  // is refused. The cleaned name is what gets hidden.
  hide(given, hide) {
    const name = cleanGameName(given);
    return name && isBoolean(hide) ? hideGame(name, hide) : null;
  },
  // `exe` is tested as given, not cleaned: "a.exe " with a space at the end is refused.
  add(exe, given) {
    const name = cleanGameName(given);
    return name && isExe(exe) ? addGame(exe, name) : null;
  },
  remove: (exe) => (isExe(exe) ? removeGame(exe) : null),
  running: runningPrograms,
  noticeShown: markNoticeShown,
};
