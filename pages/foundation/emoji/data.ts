import type { EmojiRef } from "../../../bridge/records/Message";
import { emojiUrl } from "./pictures";

/** The data set's groups, in the order they are shown. Its group 2 holds only parts of emoji. */
export const GROUPS = [
  { group: 0, id: "smileys", label: "Smileys & emotion" },
  { group: 1, id: "people", label: "People & body" },
  { group: 3, id: "nature", label: "Animals & nature" },
  { group: 4, id: "food", label: "Food & drink" },
  { group: 5, id: "travel", label: "Travel & places" },
  { group: 6, id: "activities", label: "Activities" },
  { group: 7, id: "objects", label: "Objects" },
  { group: 8, id: "symbols", label: "Symbols" },
  { group: 9, id: "flags", label: "Flags" },
];

/** The modifiers of the skin tones 1 (light) to 5 (dark). Tone 0 has none. */
export const TONES = ["1F3FB", "1F3FC", "1F3FD", "1F3FE", "1F3FF"];

/** What is read of a record of Emojibase. */
export interface EmojiRecord {
  unicode: string;
  label: string;
  group?: number;
  order?: number;
  tags?: string[];
  skins?: { hexcode: string; unicode: string }[];
}

export interface EmojiInfo {
  emoji: string;
  label: string;
  /** What a search looks at, in lower case. */
  words: string[];
  /** The emoji in the tones 1 to 5: all of them, or none. */
  skins?: string[];
  custom?: EmojiRef;
}

export interface EmojiSection {
  id: string;
  label: string;
  emoji: EmojiInfo[];
}

export interface EmojiData {
  categories: EmojiSection[];
  byEmoji: Map<string, EmojiInfo>;
}

/** The text to show and to insert. */
export const withTone = (info: Pick<EmojiInfo, "emoji" | "skins">, tone: number) =>
  info.skins?.[tone - 1] ?? info.emoji;

export const wordsOf = (label: string) => label.toLowerCase().match(/[\p{L}\p{N}]+/gu) ?? [];

/** None for a variant in which two people have different tones. */
function onlyToneOf(hexcode: string): string | undefined {
  const tones = TONES.filter((tone) => hexcode.includes(tone));
  return tones.length === 1 ? tones[0] : undefined;
}

function skinsOf({ skins }: EmojiRecord): string[] | undefined {
  if (!skins) return;
  const toned = TONES.flatMap(
    (tone) => skins.find(({ hexcode }) => onlyToneOf(hexcode) === tone)?.unicode ?? [],
  );
  return toned.length === TONES.length && toned.every(emojiUrl) ? toned : undefined;
}

function infoOf(record: EmojiRecord): EmojiInfo {
  const { unicode, label, tags = [] } = record;
  const words = new Set([...wordsOf(label), ...tags.map((tag) => tag.toLowerCase())]);
  words.delete("");
  return { emoji: unicode, label, words: [...words], skins: skinsOf(record) };
}

/** Leaves out what has no picture. */
export function buildEmojiData(records: EmojiRecord[]): EmojiData {
  const categories = GROUPS.map(({ group, id, label }) => ({
    id,
    label,
    emoji: records
      .filter((record) => record.group === group && emojiUrl(record.unicode))
      .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
      .map(infoOf),
  }));
  const all = categories.flatMap(({ emoji }) => emoji);
  return { categories, byEmoji: new Map(all.map((info) => [info.emoji, info])) };
}
