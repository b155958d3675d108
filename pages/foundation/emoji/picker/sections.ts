import type { EmojiSet } from "../custom/api";
import { customKey } from "../custom/inText";
import type { EmojiData, EmojiSection } from "../data";
import { withoutSelectors } from "../pictures";
import { searchEmoji } from "../search";

export const RECENT = { id: "recent", label: "Recently used" };

export const customSections = (sets: EmojiSet[]): EmojiSection[] =>
  sets
    .filter(({ emoji }) => emoji.length > 0)
    .map(({ constellation, emoji }) => ({
      id: `cx:${constellation.id}`,
      label: constellation.name,
      emoji: emoji.map(({ id, name }) => ({
        emoji: customKey({ id, name }),
        label: `:${name}:`,
        words: [name.toLowerCase(), ...name.toLowerCase().split("_")],
        custom: { id, name },
      })),
    }));

/** A quick reaction may be spelled without the U+FE0F that the data gives the same emoji. */
function recentSection({ byEmoji }: EmojiData, recent: string[]): EmojiSection {
  const found = recent.flatMap(
    (text) => byEmoji.get(text) ?? byEmoji.get(`${withoutSelectors(text)}\ufe0f`) ?? [],
  );
  return { ...RECENT, emoji: [...new Set(found)] };
}

/** The matches of a query, custom ones first; without a query, everything. No section is empty. */
export function shownSections(
  data: EmojiData,
  custom: EmojiSection[],
  recent: string[],
  query: string,
): EmojiSection[] {
  const matches = [custom, data.categories].flatMap((sections) => searchEmoji(sections, query));
  const sections = query.trim()
    ? [{ id: "results", label: "Search results", emoji: matches }]
    : [recentSection(data, recent), ...custom, ...data.categories];
  return sections.filter(({ emoji }) => emoji.length > 0);
}
