import { isRecord } from "../../bridge/checks";

/**
 * Gives `next`, with every part that equals its counterpart in `old` taken from there: `old` itself
 * when nothing differs. What is drawn from an unchanged part is then not drawn again. For JSON data.
 */
export function reuse<Value>(old: unknown, next: Value): Value {
  if (old === next) return next;
  if (Array.isArray(old) && Array.isArray(next)) {
    const items = next.map((item, index) => reuse(old[index], item));
    const same = items.length === old.length && items.every((item, index) => item === old[index]);
    return (same ? old : items) as Value;
  }
  if (!isRecord(old) || !isRecord(next)) return next;
  const fields = Object.entries(next).map(
    ([name, part]) => [name, reuse(old[name], part)] as const,
  );
  const same =
    fields.length === Object.keys(old).length &&
    fields.every(([name, part]) => name in old && part === old[name]);
  return (same ? old : Object.fromEntries(fields)) as Value;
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
