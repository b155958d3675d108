// The entries of a list on a sheet. Others change the list too, so each is known by what it is and never by its
// place.

interface WithId {
  id: string;
}

type Keyed<Entry> = [key: string, entry: Entry];

/** Each with a key of its own. What an entry is known by may stand twice in a list: then both are numbered. */
export function keyed<Entry extends WithId>(list: readonly Entry[]): Keyed<Entry>[];
export function keyed<Entry>(
  list: readonly Entry[],
  keyOf: (entry: Entry, at: number) => unknown,
): Keyed<Entry>[];
export function keyed(
  list: readonly unknown[],
  keyOf = (entry: unknown, _at: number): unknown => (entry as WithId).id,
): Keyed<unknown>[] {
  const counts = new Map<unknown, number>();
  return list.map((entry, at) => {
    const key = keyOf(entry, at);
    const count = counts.get(key) ?? 0;
    counts.set(key, count + 1);
    return [`${key} ${count}`, entry];
  });
}

/** Null takes it out. One that has gone meanwhile stays away. */
export const changeEntry = <Entry extends WithId>(
  list: readonly Entry[],
  key: string,
  change: (entry: Entry) => Entry | null,
): Entry[] =>
  keyed(list).flatMap(([each, entry]) => (each === key ? (change(entry) ?? []) : entry));
