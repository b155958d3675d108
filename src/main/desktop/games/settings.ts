// What the person has decided about sharing their games, kept in "games.json".
import { isBoolean, isRecord, isTextLike } from "../../../../bridge/checks";
import { cleanGameName } from "../../../../bridge/gameNames";
import type { CustomGame, GameSettings } from "../../../../bridge/records/GameState";
import { readFields, writeFields } from "../../basics/files";
import { isSameName } from "./matching";

const FILE = "games.json";
const CUSTOM_GAMES_MAX = 100;
const HIDDEN_GAMES_MAX = 200;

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

export const gameSettings = (): GameSettings => settings;

export function loadGameSettings(): void {
  settings = cleanSettings(readFields(FILE));
}

export function changeGameSettings(changes: Partial<GameSettings>): void {
  settings = { ...settings, ...changes };
  writeFields(FILE, settings, "Couldn't save game settings");
}

/** In the letters given now, whatever they were before. */
export function noteHidden(name: string, hide: boolean): void {
  const others = settings.hidden.filter((each) => !isSameName(each, name));
  changeGameSettings({ hidden: hide ? [...others, name] : others });
}

const customWithout = (exe: string) =>
  settings.custom.filter((game) => game.exe !== exe.toLowerCase());

export function noteCustomGame(exe: string, name: string): void {
  const custom = [{ exe: exe.toLowerCase(), name }, ...customWithout(exe)];
  changeGameSettings({ custom: custom.slice(0, CUSTOM_GAMES_MAX) });
}

export const dropCustomGame = (exe: string): void =>
  changeGameSettings({ custom: customWithout(exe) });
