// The settings of the in-game overlay, kept in "overlay.json".
import { isBoolean, isOneOf, isRecord, isTextLike, isWholeNumber } from "../../../../bridge/checks";
import {
  CORNERS,
  DEFAULT_OVERLAY,
  MUTE_KEYS,
  OPEN_KEYS,
  type OverlayChanges,
  type OverlaySettings,
  POPUPS,
  VOICE_STYLES,
} from "../../../../bridge/records/Overlay";
import { readFields, writeFields } from "../../basics/files";
import { cleanGameNames } from "../games/settings";

const FILE = "overlay.json";
const OFF_GAMES_MAX = 200;
const SEEN_GAMES_MAX = 30;

/** Of a chat or a person. */
export const isId = (value: unknown): value is string => isTextLike(value, /^[\w-]{1,64}$/);

type Entry = [key: string, value: unknown];

const isPopup = ([kind, on]: Entry) => isOneOf(kind, POPUPS) && isBoolean(on);

const RULES = new Map<string, (value: unknown) => boolean>([
  ["enabled", isBoolean],
  ["openKey", (value) => isOneOf(value, OPEN_KEYS)],
  ["muteKey", (value) => value === null || isOneOf(value, MUTE_KEYS)],
  ["voice", (value) => isOneOf(value, VOICE_STYLES)],
  ["corner", (value) => isOneOf(value, CORNERS)],
  ["opacity", (value) => isWholeNumber(value, 40, 100)],
  ["popups", (value) => isRecord(value) && Object.entries(value).every(isPopup)],
  ["offGames", (value) => Array.isArray(value) && value.length <= OFF_GAMES_MAX],
  ["pinnedChat", (value) => value === null || isId(value)],
]);

const isSetting = ([key, value]: Entry) => RULES.get(key)?.(value) ?? false;

const entriesThat = (passes: (entry: Entry) => boolean, value: unknown) =>
  Object.fromEntries(Object.entries(isRecord(value) ? value : {}).filter(passes));

let settings = DEFAULT_OVERLAY;
/** Newest first. Only the host writes these. */
let seenGames: string[] = [];

export const overlaySettings = (): OverlaySettings => settings;

/** The games seen and those that it is off for, each once. */
export const listedGames = (): string[] => [...new Set([...seenGames, ...settings.offGames])];

function apply(changes: OverlayChanges): void {
  settings = {
    ...settings,
    ...changes,
    popups: { ...settings.popups, ...changes.popups },
    offGames: cleanGameNames(changes.offGames ?? settings.offGames),
  };
}

/** A bad field, or a bad popup, costs only itself. */
export function loadOverlaySettings(): void {
  const file = readFields(FILE);
  apply(entriesThat(isSetting, { ...file, popups: entriesThat(isPopup, file.popups) }));
  seenGames = cleanGameNames(file.seenGames).slice(0, SEEN_GAMES_MAX);
}

/** One unknown key or bad value refuses the whole set; `seenGames` is passed over. */
export function cleanOverlayChanges(value: unknown): OverlayChanges | null {
  if (!isRecord(value)) return null;
  const entries = Object.entries(value).filter(([key]) => key !== "seenGames");
  return entries.every(isSetting) ? Object.fromEntries(entries) : null;
}

const save = () =>
  writeFields(FILE, { ...settings, seenGames }, "Couldn't save the overlay settings");

export function storeOverlaySettings(changes: OverlayChanges): void {
  apply(changes);
  save();
}

export function noteGame(game: string): void {
  if (seenGames.includes(game)) return;
  seenGames = [game, ...seenGames].slice(0, SEEN_GAMES_MAX);
  save();
}
