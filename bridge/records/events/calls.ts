/** Calls and broadcasts. */
export type CallEvent = never;
