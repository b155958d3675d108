import EMOJI from "emojibase-regex";
import { emojiUrl } from "./pictures";

export const JUMBO_MAX = 10;
const JUMBO_MAX_LENGTH = 120;

/** A trailing U+FE0F belongs to its emoji. Without one, ©, ® and ™ are ordinary signs. */
const FINDER = new RegExp(`(?![©®™](?!\ufe0f))(?:${EMOJI.source})\ufe0f?`, "g");

/** No emoji is without one of these, and most texts are: this is far faster than to search them. */
const SIGNS = /[©®\u203c-\uffff]/;

export interface EmojiPiece {
  text: string;
  /** The picture's address; plain text has none. */
  url?: string;
}

/** An emoji that has no picture stays in the plain text around it. */
export function splitEmoji(text: string): EmojiPiece[] {
  if (!SIGNS.test(text)) return text ? [{ text }] : [];
  const pieces: EmojiPiece[] = [];
  let cut = 0;
  for (const { 0: emoji, index } of text.matchAll(FINDER)) {
    const url = emojiUrl(emoji);
    if (!url) continue;
    if (index > cut) pieces.push({ text: text.slice(cut, index) });
    pieces.push({ text: emoji, url });
    cut = index + emoji.length;
  }
  if (cut < text.length) pieces.push({ text: text.slice(cut) });
  return pieces;
}

/** A message of a few emoji and nothing else is shown large. */
export function isJumbo(text: string): boolean {
  if (text.length > JUMBO_MAX_LENGTH) return false;
  const count = text.match(FINDER)?.length ?? 0;
  return count >= 1 && count <= JUMBO_MAX && text.replace(FINDER, "").trim() === "";
}
