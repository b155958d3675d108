// What can be chosen for AutoMod, and what a blocked word is. The server holds to it too.

export const BLOCKED_WORD_MAX = 40;

/** In seconds. */
export const SLOW_MODE_CHOICES = [
  { value: 0, label: "Off" },
  { value: 5, label: "5 s" },
  { value: 30, label: "30 s" },
  { value: 120, label: "2 min" },
];

/** In minutes. */
export const NEW_MEMBER_WAIT_CHOICES = [5, 10, 30, 60];
export const USUAL_WAIT = 10;

const LETTERS = /[\p{L}\p{N}]/gu;

/** Null for one that would hide far too much, or that is too long. */
export function cleanBlockedWord(raw: string): string | null {
  const word = raw.normalize("NFKC").trim().toLowerCase().replace(/\s+/g, " ");
  const letters = word.match(LETTERS)?.length ?? 0;
  return letters < 2 || word.length > BLOCKED_WORD_MAX ? null : word;
}
