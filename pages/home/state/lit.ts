import { useLayoutEffect } from "react";

/** The entry of a list that Enter opens. It gets its key when it is drawn. */
interface Lit {
  key: string | null;
  at: number;
}

export const litAt = (at: number): Lit => ({ key: null, at });

/** Lists sort themselves anew: where it stood counts only once it has gone. */
export function placeOf({ key, at }: Lit, keys: readonly (string | null)[]): number {
  const found = keys.indexOf(key);
  return found < 0 ? Math.max(0, Math.min(at, keys.length - 1)) : found;
}

/** Follows what is lit through a list, and gives its place there. */
export function useLit(keys: readonly string[], lit: Lit, onMoved: (lit: Lit) => void): number {
  const at = placeOf(lit, keys);
  const key = keys[at];
  useLayoutEffect(() => {
    if (key !== undefined && (key !== lit.key || at !== lit.at)) onMoved({ key, at });
  });
  return at;
}
