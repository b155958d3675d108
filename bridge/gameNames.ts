/** Control characters, those without width, and those that turn the direction of text. */
const HIDDEN_CHARACTERS = /[\p{Cc}\u200B-\u200F\u202A-\u202E\u2060-\u2069\uFEFF]/gu;

/** The first 64 code points, so that the cut never splits a surrogate pair. */
const WHAT_FITS = /^.{1,64}/u;

/** A game's name as it may be shown to others; null when nothing of it is left. */
export function cleanGameName(value: unknown): string | null {
  if (typeof value !== "string") return null;
  const name = value.replace(HIDDEN_CHARACTERS, "").replace(/\s+/g, " ").trim();
  return WHAT_FITS.exec(name)?.[0] ?? null;
}
