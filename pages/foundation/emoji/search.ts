import { type EmojiInfo, type EmojiSection, wordsOf } from "./data";

/** The emoji that have a word for each term of the query, best first; equals keep their order. */
export function searchEmoji(sections: EmojiSection[], query: string): EmojiInfo[] {
  const whole = query.toLowerCase().trim();
  const terms = whole.split(/\s+/);
  const [first] = terms;
  if (!first) return [];

  const begins = (words: string[], term: string) => words.some((word) => word.startsWith(term));
  const scoreOf = (label: string) => {
    if (label === whole) return 0;
    if (label.startsWith(first)) return 1;
    return begins(wordsOf(label), first) ? 2 : 3;
  };

  return sections
    .flatMap(({ emoji }) => emoji.filter(({ words }) => terms.every((term) => begins(words, term))))
    .map((info) => ({ info, score: scoreOf(info.label.toLowerCase()) }))
    .sort((a, b) => a.score - b.score)
    .map(({ info }) => info);
}
