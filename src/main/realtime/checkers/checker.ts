import type { AppEvent } from "../../../../bridge/records/AppEvent";

/** Trims a payload of the server's to its fixed shape; null drops the event. */
export type Checker = (payload: unknown) => AppEvent | null;

/** The checkers of one family of events, by the server's name for each. */
export type Checkers = Record<string, Checker>;
