// How the rules read what nobody has checked: each value falls back, and none is refused.
import { round, within } from "./arithmetic";

export type Given = { readonly [name: string]: unknown };

const isObject = (value: unknown): value is object => typeof value === "object" && value !== null;

/** A list is no record. */
export const recordOf = (value: unknown): Given =>
  isObject(value) && !Array.isArray(value) ? (value as Given) : {};

/** Of a record that is there at all, be it a list. */
export const ifObject = <Read>(value: unknown, read: (given: Given) => Read): Read | undefined =>
  isObject(value) ? read(recordOf(value)) : undefined;

/** What a control character leaves when it goes. Those above the first 128 signs are no matter of ours. */
const withoutControls = (text: string, kept: string): string =>
  text.replace(/\p{Cc}/gu, (sign) => (kept.includes(sign) || sign > "\u007f" ? sign : ""));

export const textOf = (value: unknown, max: number): string =>
  typeof value === "string"
    ? withoutControls(value.replaceAll("\r\n", "\n"), "\t\n").slice(0, max)
    : "";

export const trimmedOf = (value: unknown, max: number): string => textOf(value, max).trim();

/** One line, without anything unseen in it. */
export const lineOf = (text: string, max: number): string =>
  withoutControls(text, "").replace(/\s+/g, " ").trim().slice(0, max);

export const numberOf = (value: unknown, least: number, most: number, fallback: number): number =>
  typeof value === "number" && Number.isFinite(value) ? within(least, value, most) : fallback;

export const wholeOf = (value: unknown, least: number, most: number, fallback: number): number =>
  round(numberOf(value, least, most, fallback));

/** For a number that may also be none: only what is no number at all is that. */
export const wholeOrNull = (value: unknown, least: number, most: number, fallback: number) =>
  typeof value === "number" ? wholeOf(value, least, most, fallback) : null;

/** Looks no further than the first `most`, those that don't fit among them. */
export const listOf = <Item>(
  value: unknown,
  most: number,
  read: (item: unknown, at: number) => Item | null,
): Item[] =>
  Array.isArray(value)
    ? value.slice(0, most).flatMap((item, at) => {
        const fit = read(item, at);
        return fit === null ? [] : [fit];
      })
    : [];

export const choiceOf = <Choice, Fallback>(
  value: unknown,
  choices: readonly Choice[],
  fallback: Fallback,
): Choice | Fallback => choices.find((choice) => choice === value) ?? fallback;

/** The first of each, in their order. */
export const wordsOf = <Word>(
  value: unknown,
  most: number,
  isWord: (word: unknown) => word is Word,
) => [...new Set(listOf(value, most, (item) => (isWord(item) ? item : null)))];

type Present<Fields> = { [Name in keyof Fields]?: Exclude<Fields[Name], undefined> };

/** Without the fields that have no value. */
export const present = <Fields extends object>(fields: Fields): Present<Fields> =>
  Object.fromEntries(
    Object.entries(fields).filter(([, value]) => value !== undefined),
  ) as Present<Fields>;
