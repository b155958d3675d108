/** With the `u` flag a whole pair is one character, so this finds only the lonely halves. */
const HALF_A_PAIR = /\p{Surrogate}/gu;

/**
 * A text as one piece of an address. Use this and never `encodeURIComponent` alone, which throws
 * on the half of a surrogate pair that a cut through an emoji leaves behind.
 */
export const percentEncode = (text: string): string =>
  encodeURIComponent(text.replace(HALF_A_PAIR, "\uFFFD"));
