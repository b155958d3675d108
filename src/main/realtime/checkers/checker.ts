import type { AppEvent } from "../../../../bridge/records/AppEvent";
import type { Fields } from "./fields";

/** Trims a payload of the server's to its fixed shape; null drops the event. */
export type Checker = (payload: Fields) => AppEvent | null;

/** The checkers of one family of events, by the server's name for each. */
export type Checkers = Record<string, Checker>;
