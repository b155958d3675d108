import { splitEmoji } from "../emoji/inText";
import { hashOf } from "../text/hash";

/** Backgrounds, each with the colour of the initials on it. The same by day and by night. */
export const PALETTE = [
  ["#FBDCC4", "#8A3005"],
  ["#D7E5F5", "#1E4E8C"],
  ["#DDEBD9", "#2F6B3A"],
  ["#EADCF5", "#5B3A8C"],
  ["#F5DCDC", "#8C2F2F"],
  ["#F3E7C5", "#6E5310"],
  ["#E2E8EC", "#3A4B57"],
] as const;

export const colorsFor = (id: string): readonly [background: string, text: string] =>
  PALETTE[hashOf(id) % PALETTE.length] ?? PALETTE[0];

/** A letter, or a whole emoji: a flag, say, is made of two signs. */
function firstSign(word: string): string {
  const [start] = splitEmoji(word);
  return (start?.url ? start.text : [...word][0]) ?? "";
}

/** Of the first word and the last. */
export function initials(name: string): string {
  const [first, ...others] = (name.match(/\S+/g) ?? []).map(firstSign);
  return first ? (first + (others.at(-1) ?? "")).toUpperCase() : "?";
}

/** Of a place, such as a constellation: of its first two words. */
export const placeInitials = (name: string): string =>
  initials(name.trim().split(/\s+/, 2).join(" "));

export function dotSize(avatarSize: number): number {
  if (avatarSize >= 100) return 30;
  return avatarSize >= 44 ? 13 : 12;
}
