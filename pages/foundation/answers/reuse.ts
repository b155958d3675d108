import { isRecord } from "../../../bridge/checks";

/** Whether two lists hold the very same items, in the same order. */
export const sameItems = (one: readonly unknown[], other: readonly unknown[]) =>
  one.length === other.length && one.every((item, index) => item === other[index]);

/** Whether two pieces of JSON data hold the same. Builds nothing on the way. */
export function isEqual(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((item, index) => isEqual(item, other[index]));
  }
  if (!isRecord(one) || !isRecord(other)) return false;
  for (const name in one) if (!Object.hasOwn(other, name)) return false;
  for (const name in other) {
    if (!Object.hasOwn(one, name) || !isEqual(one[name], other[name])) return false;
  }
  return true;
}

/**
 * Gives `next`, with every part that equals its counterpart in `old` taken from there: `old` itself
 * when nothing differs. What is drawn from an unchanged part is then not drawn again. For JSON data.
 */
export function reuse<Value>(old: unknown, next: Value): Value {
  if (isEqual(old, next)) return old as Value;
  if (Array.isArray(old) && Array.isArray(next)) {
    // One that comes or goes moves all after it.
    const moved = old.length - next.length;
    return next.map((item, index) => {
      const places = [old[index], old[index + moved]];
      return places.find((each) => isEqual(each, item)) ?? reuse(old[index], item);
    }) as Value;
  }
  if (!isRecord(old) || !isRecord(next)) return next;
  const fields = Object.entries(next).map(([name, part]) => [
    name,
    Object.hasOwn(old, name) ? reuse(old[name], part) : part,
  ]);
  return Object.fromEntries(fields);
}

/** As `reuse`, for records by their key. Of two entries with one key, the later counts. */
export function reuseMap<Value>(
  old: ReadonlyMap<string, Value>,
  entries: Iterable<readonly [string, Value]>,
): ReadonlyMap<string, Value> {
  const next = new Map<string, Value>();
  for (const [key, value] of entries) next.set(key, reuse(old.get(key), value));
  const same = next.size === old.size && [...next].every(([key, value]) => old.get(key) === value);
  return same ? old : next;
}
