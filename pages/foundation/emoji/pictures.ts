import { base, names } from "virtual:emoji-pictures";

const JOINER = "\u200d";
let numbers: Map<string, number> | undefined;

/** The table of thousands is built for the first emoji, and not with the first screen. */
function numberOf(name: string): number | undefined {
  numbers ??= new Map(names.map((each, number) => [each, number]));
  return numbers.get(name);
}

/** U+FE0F asks for a sign to be drawn as an emoji; the same emoji is written with and without it. */
export const withoutSelectors = (emoji: string) => emoji.replaceAll("\ufe0f", "");

const codePoints = (text: string) =>
  Array.from(text, (sign) => sign.codePointAt(0)?.toString(16)).join("-");

/** The set keeps U+FE0F only in the names of joined sequences. */
const twemojiName = (emoji: string) =>
  codePoints(emoji.includes(JOINER) ? emoji : withoutSelectors(emoji));

/** Where among `names` an emoji's picture stands, when one ships. */
export const pictureNumber = (emoji: string) =>
  numberOf(twemojiName(emoji)) ??
  numberOf(codePoints(emoji)) ??
  numberOf(twemojiName(withoutSelectors(emoji)));

/** The address of an emoji's picture, when one ships. */
export function emojiUrl(emoji: string): string | undefined {
  const number = pictureNumber(emoji);
  return number === undefined ? undefined : `${base}${names[number]}.svg`;
}
