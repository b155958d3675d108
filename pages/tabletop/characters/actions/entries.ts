// The entries of a sheet's lists, which others may change meanwhile. An id may stand there twice.

interface Entry {
  id: string;
}

/** Changes in a newer list what was drawn of an older one. Null takes it out; what has gone stays away. */
export function changeEntry<Each extends Entry>(
  list: readonly Each[],
  drawn: Each,
  change: (entry: Each) => Each | null,
): Each[] {
  const same = list.indexOf(drawn);
  const at = same < 0 ? list.findIndex(({ id }) => id === drawn.id) : same;
  return list.flatMap((entry, place) => (place === at ? (change(entry) ?? []) : entry));
}

/** Each with a key of its own, for drawing. */
export function keyed<Each extends Entry>(list: readonly Each[]): [key: string, entry: Each][] {
  const counts = new Map<string, number>();
  return list.map((entry) => {
    const count = counts.get(entry.id) ?? 0;
    counts.set(entry.id, count + 1);
    return [`${entry.id} ${count}`, entry];
  });
}
