// What an edit has changed of a sheet, so that it can be written into a newer one.
import { isRecord } from "../../../../bridge/checks";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { isEqual } from "../../../foundation/answers/reuse";
import type { CharacterSheet } from "../../rules/sheet";
import { keyed } from "./entries";

type Full = Extract<Character, { full: true }>;
/** As the server keeps it, with all that this version does not know. */
export type RawSheet = Full["sheet"];

/** Sets, and never counts: it may run again on a sheet that has the change already. */
export type SheetPatch = (sheet: RawSheet) => RawSheet;

type Patch = (value: unknown) => unknown;
type ListPatch = (old: readonly unknown[], next: readonly unknown[]) => Patch;
/** How the entries of a list are told apart. */
type KeyOf = (entry: unknown, at: number) => unknown;

const field =
  (...names: string[]): KeyOf =>
  (entry) =>
    isRecord(entry) ? names.map((name) => entry[name]).find(Boolean) : null;

/** Entries without an id are known by their place, as they are when the sheet is read. */
const id =
  (prefix: string): KeyOf =>
  (entry, at) =>
    field("id")(entry, at) ?? prefix + at;

const word: KeyOf = (entry) => entry;

function listPatch(old: readonly unknown[], next: readonly unknown[], keyOf: KeyOf): Patch {
  const byKey = (list: readonly unknown[]) => new Map(keyed(list, keyOf));
  const [before, after] = [byKey(old), byKey(next)];
  const changes = new Map<string, Patch>();
  for (const [key, entry] of after) {
    const change = before.has(key) ? patchOf(before.get(key), entry) : () => entry;
    if (change) changes.set(key, change);
  }
  return (value) => {
    const newest = byKey(Array.isArray(value) ? value : []);
    const kept = [...newest].filter(([key]) => after.has(key) || !before.has(key));
    const added = [...after].filter(([key]) => !before.has(key) && !newest.has(key));
    return [
      ...kept.map(([key, entry]) => changes.get(key)?.(entry) ?? entry),
      ...added.map(([, entry]) => entry),
    ];
  };
}

/** For a list that is always whole when it is read, however much of it is there. */
function placesPatch(old: readonly unknown[], next: readonly unknown[]): Patch {
  const changes = next.map((entry, at) => patchOf(old[at], entry));
  return (value) => {
    const list = Array.isArray(value) ? value : [];
    return old.map((before, at) => {
      const entry = list[at] ?? before;
      return changes[at]?.(entry) ?? entry;
    });
  };
}

const byKey =
  (keyOf: KeyOf): ListPatch =>
  (old, next) =>
    listPatch(old, next, keyOf);

/** Whose entries change one by one. Of other lists, the newest counts as a whole. */
const LISTS = new Map<string, ListPatch>([
  ["attacks", byKey(id("a"))],
  ["resources", byKey(id("r"))],
  ["inventory", byKey(id("i"))],
  ["features", byKey(id("f"))],
  ["spells", byKey(field("slug", "name"))],
  ["hitDice", byKey(field("die"))],
  ["slots", placesPatch],
  ["conditions", byKey(word)],
  ["resist", byKey(word)],
  ["vulnerable", byKey(word)],
  ["immune", byKey(word)],
]);

type Fields = Readonly<Record<string, unknown>>;

function fieldsPatch(old: Fields, next: Fields): Patch {
  const names = new Set([...Object.keys(old), ...Object.keys(next)]);
  const changes = [...names].flatMap((name) => {
    const change = patchOf(old[name], next[name], LISTS.get(name));
    return change ? [[name, change] as const] : [];
  });
  return (value) => {
    const fields: Record<string, unknown> = isRecord(value) ? { ...value } : {};
    for (const [name, change] of changes) {
      const changed = change(fields[name]);
      if (changed === undefined) delete fields[name];
      else fields[name] = changed;
    }
    return fields;
  };
}

/** Null when both are the same. */
function patchOf(old: unknown, next: unknown, ofList?: ListPatch): Patch | null {
  if (isEqual(old, next)) return null;
  if (ofList && Array.isArray(old) && Array.isArray(next)) return ofList(old, next);
  return isRecord(old) && isRecord(next) ? fieldsPatch(old, next) : () => next;
}

/**
 * What leads from one sheet to the next: records field by field, lists entry by entry. All else stays as it
 * is in the sheet that it is written into. Null when nothing differs.
 */
export const sheetPatch = (old: CharacterSheet, next: CharacterSheet): SheetPatch | null =>
  patchOf(old, next) as SheetPatch | null;
