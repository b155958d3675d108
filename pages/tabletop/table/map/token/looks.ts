// The colours and signs of tokens. The order of turns has them too.
import type { TokenBar } from "../../../../../bridge/records/tabletop/Token";

export interface TokenColors {
  ring: string;
  fill: string;
}

const PARTY: readonly TokenColors[] = [
  { ring: "#4f8cff", fill: "#2f5aa8" },
  { ring: "#b57cff", fill: "#6b3fa8" },
  { ring: "#f0b429", fill: "#a8761c" },
  { ring: "#57c27a", fill: "#2f7a4a" },
  { ring: "#ff8fb1", fill: "#a8456a" },
  { ring: "#4fd1c5", fill: "#2a8a80" },
  { ring: "#ff9f43", fill: "#a8621c" },
  { ring: "#9ad14f", fill: "#5a8a2a" },
];
const FOE: TokenColors = { ring: "#ef5a4a", fill: "#7a2a22" };

/** By the id of its character, or else its own: all tokens of one character look alike. */
export function ringFor(key: string, isParty: boolean): TokenColors {
  if (!isParty) return FOE;
  let sum = 0;
  for (let at = 0; at < key.length; at++) sum = (sum * 31 + key.charCodeAt(at)) % 2 ** 32;
  return PARTY[sum % PARTY.length] ?? FOE;
}

/** How much of it is filled, in percent. */
export function barPct({ value, max, state }: TokenBar): number {
  if (value !== null && max) return Math.min(100, Math.max(0, (value / max) * 100));
  if (state === "defeated") return 0;
  return state === "bloodied" ? 45 : 100;
}

export function hpColor(percent: number): string {
  if (percent > 50) return "#57c27a";
  return percent > 25 ? "#f0b429" : "#ef5a4a";
}
