// What the slides of a year have in common.
import type { CSSProperties } from "react";

export const grouped = (count: number) => count.toLocaleString();

export const counted = (count: number, thing: string, written = String(count)) =>
  `${written} ${thing}${count === 1 ? "" : "s"}`;

/** The place of what enters in a row. */
export const enters = (order: number) => ({ "--order": order }) as CSSProperties;
