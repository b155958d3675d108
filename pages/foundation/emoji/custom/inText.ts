// In a message and as a reaction, a custom emoji is written ":name:".
import type { EmojiRef } from "../../../../bridge/records/Message";
import { NAME } from "./names";

const FORMS = new RegExp(`:(${NAME}):`, "g");
const ONE_FORM = new RegExp(`^:${NAME}:$`);
const KEY_ID = /#[0-9a-f-]{36}$/i;
const LARGE_MAX = 3;

export type CustomPiece = { text: string } | { emoji: EmojiRef };

/** What the picker hands out: a reaction needs the id, since names repeat between constellations. */
export const customKey = ({ id, name }: EmojiRef) => `:${name}:#${id}`;

/** What stands in a message for a picked emoji. */
export const typedFor = (picked: string) => picked.replace(KEY_ID, "");

export const isCustomReaction = (key: string) => ONE_FORM.test(key);

export const emojiNamesIn = (text: string) => [
  ...new Set(Array.from(text.matchAll(FORMS), ([, name = ""]) => name)),
];

/** A ":name:" that is not among `refs` stays text. */
export function splitCustomEmoji(text: string, refs?: readonly EmojiRef[] | null): CustomPiece[] {
  if (!refs?.length || !text.includes(":")) return [{ text }];
  const byName = new Map(refs.map((ref) => [ref.name, ref]));
  const pieces: CustomPiece[] = [];
  let cut = 0;
  for (const { 0: form, 1: name = "", index } of text.matchAll(FORMS)) {
    const emoji = byName.get(name);
    if (!emoji) continue;
    if (index > cut) pieces.push({ text: text.slice(cut, index) });
    pieces.push({ emoji });
    cut = index + form.length;
  }
  if (cut < text.length) pieces.push({ text: text.slice(cut) });
  return pieces;
}

/** Puts other signs for the underscores in the names of these emoji, which are no markup. */
export function nameMask(refs?: readonly EmojiRef[] | null): (text: string) => string {
  const names = new Set(refs?.map(({ name }) => name));
  if (names.size === 0) return (text) => text;
  return (text) =>
    text.replace(FORMS, (form, name) => (names.has(name) ? form.replaceAll("_", "-") : form));
}

/** A message of a few custom emoji and nothing else is shown large. */
export function onlyEmoji(text: string, refs?: readonly EmojiRef[] | null): boolean {
  const pieces = splitCustomEmoji(text, refs).filter(
    (piece) => "emoji" in piece || piece.text.trim() !== "",
  );
  const isFew = pieces.length >= 1 && pieces.length <= LARGE_MAX;
  return isFew && pieces.every((piece) => "emoji" in piece);
}
