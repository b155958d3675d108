/** Watching together. */
export type WatchEvent = never;
