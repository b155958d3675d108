// What the person has decided about sharing their games, kept in "games.json".
import { isBoolean, isRecord, isTextLike } from "../../../../bridge/checks";
import { channelName } from "../../../../bridge/contract";
import { cleanGameName } from "../../../../bridge/gameNames";
import type { CustomGame, GameSettings, GameState } from "../../../../bridge/records/GameState";
import { sendToPages } from "../../basics/events";
import { readFields, writeFields } from "../../basics/files";

const FILE = "games.json";
const CUSTOM_GAMES_MAX = 100;
const HIDDEN_GAMES_MAX = 200;

/** Nothing looks at the running programs, so no game is ever seen. */
const DETECTION = { supported: false, current: null, detected: null, since: null, exe: null };

export const isExe = (value: unknown): value is string =>
  isTextLike(value, /^[\w .()+'!&-]{1,96}\.exe$/i);

const listIn = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

export const cleanGameNames = (value: unknown): string[] =>
  listIn(value).flatMap((name) => cleanGameName(name) ?? []);

function cleanCustomGame(value: unknown): CustomGame | null {
  if (!isRecord(value) || !isExe(value.exe)) return null;
  const name = cleanGameName(value.name);
  return name ? { exe: value.exe.toLowerCase(), name } : null;
}

/** A bad field or entry costs only itself. */
const cleanSettings = (file: Record<string, unknown>): GameSettings => ({
  enabled: isBoolean(file.enabled) ? file.enabled : true,
  custom: listIn(file.custom)
    .flatMap((game) => cleanCustomGame(game) ?? [])
    .slice(0, CUSTOM_GAMES_MAX),
  hidden: cleanGameNames(file.hidden).slice(0, HIDDEN_GAMES_MAX),
  noticeShown: file.noticeShown === true,
});

let settings = cleanSettings({});

export function loadGameSettings(): void {
  settings = cleanSettings(readFields(FILE));
}

export const gameState = (): GameState => ({ ...DETECTION, ...settings });

function change(changes: Partial<GameSettings>): GameState {
  settings = { ...settings, ...changes };
  writeFields(FILE, settings, "Couldn't save game settings");
  sendToPages(channelName(["games", "onChange"]), gameState());
  return gameState();
}

export const setGamesEnabled = (enabled: boolean): GameState => change({ enabled });

export function hideGame(name: string, hide: boolean): GameState {
  const others = settings.hidden.filter((each) => each.toLowerCase() !== name.toLowerCase());
  return change({ hidden: hide ? [...others, name] : others });
}

const customWithout = (exe: string) =>
  settings.custom.filter((game) => game.exe !== exe.toLowerCase());

export function addGame(exe: string, name: string): GameState {
  const custom = [{ exe: exe.toLowerCase(), name }, ...customWithout(exe)];
  return change({ custom: custom.slice(0, CUSTOM_GAMES_MAX) });
}

export const removeGame = (exe: string): GameState => change({ custom: customWithout(exe) });

export function markNoticeShown(): void {
  if (!settings.noticeShown) change({ noticeShown: true });
}
