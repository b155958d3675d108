import { escapeRegExp } from "../../../chat/basics/search";

const WORDS_MAX = 8;

/** What is marked in the messages that are found. */
export const searchWords = (text: string): string[] =>
  [...new Set(text.toLowerCase().split(/\s+/))]
    .filter((word) => word.length > 1)
    .slice(0, WORDS_MAX);

/** The text in pieces, each of which is one of the words or lies between them. */
export function highlightPieces(
  text: string,
  words: readonly string[],
): { text: string; isHit: boolean }[] {
  if (words.length === 0) return [{ text, isHit: false }];
  const word = new RegExp(`(${words.map(escapeRegExp).join("|")})`, "iu");
  return text
    .split(word)
    .map((piece, index) => ({ text: piece, isHit: index % 2 === 1 }))
    .filter((piece) => piece.text);
}
