/*
 * Keeps each user's recent emoji and one shared skin tone in storage. Stored values are checked on
 * every read, so a malformed one gives an empty list or tone 0.
 */
import { isOneOf } from "../../../bridge/checks";
import { readStored, writeStored } from "../storage";

export const RECENT_EMOJI_MAX = 24;
const TONE_KEY = "nimbro.emoji.tone";
const recentKey = (userId: string) => `nimbro.emoji.recent.${userId}`;

/** The newest first. */
export function getRecent(userId: string): string[] {
  const stored = readStored(recentKey(userId));
  if (!Array.isArray(stored)) return [];
  // Filtering comes before the cut, so entries that are not text take up no places.
  return stored.filter((emoji) => typeof emoji === "string").slice(0, RECENT_EMOJI_MAX);
}

/** Takes the emoji without its skin tone. */
export function addRecent(userId: string, emoji: string): void {
  // Dropping the old entry first makes a repeated pick move to the front.
  const others = getRecent(userId).filter((other) => other !== emoji);
  writeStored(recentKey(userId), [emoji, ...others].slice(0, RECENT_EMOJI_MAX));
}

/** One tone for everybody who signs in here. */
export function getSkinTone(): number {
  const stored = readStored(TONE_KEY);
  return isOneOf(stored, [1, 2, 3, 4, 5]) ? stored : 0;
}

export const setSkinTone = (tone: number) => writeStored(TONE_KEY, tone);
