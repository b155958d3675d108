import { base, names } from "virtual:emoji-pictures";

const JOINER = "\u200d";
const available = new Set(names);

/** U+FE0F asks for a sign to be drawn as an emoji; the same emoji is written with and without it. */
export const withoutSelectors = (emoji: string) => emoji.replaceAll("\ufe0f", "");

const codePoints = (text: string) =>
  Array.from(text, (sign) => sign.codePointAt(0)?.toString(16)).join("-");

/** The set keeps U+FE0F only in the names of joined sequences. */
const twemojiName = (emoji: string) =>
  codePoints(emoji.includes(JOINER) ? emoji : withoutSelectors(emoji));

const addressOf = (name: string) => (available.has(name) ? `${base}${name}.svg` : undefined);

/** The address of an emoji's picture, when one ships. */
export const emojiUrl = (emoji: string) =>
  addressOf(twemojiName(emoji)) ??
  addressOf(codePoints(emoji)) ??
  addressOf(twemojiName(withoutSelectors(emoji)));
