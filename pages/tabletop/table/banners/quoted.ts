/** Somebody's own words, within a sentence. */
export const quoted = (words: string): string => `“${words}”`;
