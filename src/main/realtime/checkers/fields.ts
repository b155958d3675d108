// Reading single fields of a payload. One that is not of its kind takes a default.
import { isNumberIn, isRecord, isShortText, isText } from "../../../../bridge/checks";

const LONGEST_ID = 64;
const MOST_IDS = 300;
/** Room for any ISO time. */
export const LONGEST_TIME = 40;

export type Fields = Record<string, unknown>;

/** What is not an object has no fields. */
export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {});

export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

export const isString = (value: unknown): value is string => typeof value === "string";

export const textOrNull = (value: unknown, cutAt = Infinity): string | null =>
  isString(value) ? value.slice(0, cutAt) : null;

export const text = (value: unknown, cutAt: number): string => textOrNull(value, cutAt) ?? "";

export const isoOrNull = (value: unknown): string | null =>
  isText(value, LONGEST_TIME) ? value : null;

/** The ids of constellations, and of all that is in them, need not be UUIDs. */
export const isId = (value: unknown): value is string => isShortText(value, LONGEST_ID);

export const idOrNull = (value: unknown): string | null => (isId(value) ? value : null);

/** Bad entries take nobody's place. */
export const idList = (value: unknown, most = MOST_IDS): string[] =>
  listOf(value).filter(isId).slice(0, most);

export const count = (value: unknown, most = Infinity): number =>
  isNumberIn(value, 0, Infinity) ? Math.min(Math.floor(value), most) : 0;
