// What an edit has changed of a sheet, so that it can be written into a newer one.
import { isRecord } from "../../../../bridge/checks";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { isEqual } from "../../../foundation/answers/reuse";
import { attackOf, featureOf, itemOf, resourceOf, spellOf } from "../../rules/normalizeSheet";
import { recordOf } from "../../rules/reading";
import type { CharacterSheet } from "../../rules/sheet";
import { keyed } from "./entries";

type Full = Extract<Character, { full: true }>;
/** As the server keeps it, with all that this version does not know. */
export type RawSheet = Full["sheet"];

/** Sets, and never counts: it may run again on a sheet that has the change already. */
export type SheetPatch = (sheet: RawSheet) => RawSheet;

type Patch = (value: unknown) => unknown;
type ListPatch = (old: readonly unknown[], next: readonly unknown[]) => Patch;
/** Each entry under what it is known by. */
type EntriesOf = (list: readonly unknown[]) => Map<unknown, unknown>;

/**
 * As the sheet is read: an id that is none gives way to one by the entry's place. That is written down, or
 * what comes to its place would be taken for it.
 */
const withIds =
  (read: (entry: unknown, at: number) => { id: string } | null): EntriesOf =>
  (list) => {
    const ids = list.map((entry, at) => read(entry, at)?.id);
    const entries = list.map((entry, at) =>
      ids[at] ? { ...recordOf(entry), id: ids[at] } : entry,
    );
    return new Map(keyed(entries, (_, at) => ids[at] ?? ""));
  };

const spells: EntriesOf = (list) =>
  new Map(
    keyed(list, (entry, at) => {
      const { slug, name } = spellOf(entry, at) ?? {};
      return slug ?? name ?? "";
    }),
  );

/** Where the same stands twice, the sheet has it once: as the last one says, in the place of the first. */
const once =
  (keyOf: (entry: unknown) => unknown): EntriesOf =>
  (list) =>
    new Map(list.map((entry) => [keyOf(entry), entry]));

const words = once((word) => word);

const byEntry =
  (entriesOf: EntriesOf): ListPatch =>
  (old, next) => {
    const [before, after] = [entriesOf(old), entriesOf(next)];
    const changes = new Map<unknown, Patch>();
    for (const [key, entry] of after) {
      const change = before.has(key) ? patchOf(before.get(key), entry) : () => entry;
      if (change) changes.set(key, change);
    }
    return (value) => {
      const newest = entriesOf(Array.isArray(value) ? value : []);
      const kept = [...newest].filter(([key]) => after.has(key) || !before.has(key));
      const added = [...after].filter(([key]) => !before.has(key) && !newest.has(key));
      return [
        ...kept.map(([key, entry]) => changes.get(key)?.(entry) ?? entry),
        ...added.map(([, entry]) => entry),
      ];
    };
  };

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

/** Whose entries change one by one. Of other lists, the newest counts as a whole. */
const LISTS = new Map<string, ListPatch>([
  ["attacks", byEntry(withIds(attackOf))],
  ["resources", byEntry(withIds(resourceOf))],
  ["inventory", byEntry(withIds(itemOf))],
  ["features", byEntry(withIds(featureOf("f")))],
  ["spells", byEntry(spells)],
  ["hitDice", byEntry(once((dice) => recordOf(dice).die ?? dice))],
  ["slots", placesPatch],
  ["conditions", byEntry(words)],
  ["resist", byEntry(words)],
  ["vulnerable", byEntry(words)],
  ["immune", byEntry(words)],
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
