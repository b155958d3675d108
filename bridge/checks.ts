const UUID = /^[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
const PEOPLE_MAX = 25;

/** An object with named fields: not null, and not a list. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

export const isOneOf = <const Choice>(
  value: unknown,
  choices: readonly Choice[],
): value is Choice => choices.includes(value as Choice);

export const isBoolean = (value: unknown): value is boolean => typeof value === "boolean";

export const isNumberIn = (value: unknown, min: number, max: number): value is number =>
  typeof value === "number" && value >= min && value <= max;

export const isWholeNumber = (value: unknown, min = -Infinity, max = Infinity): value is number =>
  Number.isInteger(value) && isNumberIn(value, min, max);

/** A text of at most `max` units; it may be empty. */
export const isText = (value: unknown, max: number): value is string =>
  typeof value === "string" && value.length <= max;

/** A text of 1 to `max` units, blanks included. */
export const isShortText = (value: unknown, max: number): value is string =>
  isText(value, max) && value !== "";

/** A text of at most `max` units, blanks included, that holds more than blanks. */
export const isFilledText = (value: unknown, max: number): value is string =>
  isText(value, max) && value.trim() !== "";

export const isTextOrNull = (value: unknown, max: number): value is string | null =>
  value === null || isText(value, max);

export const isTextLike = (value: unknown, form: RegExp): value is string =>
  typeof value === "string" && form.test(value);

/** The form that an id must have which a page sends, a person's or any other: it may go into a path. */
export const isUserId = (value: unknown): value is string => isTextLike(value, UUID);

/** An id, or null or absent for none. */
export const isOptionalId = (value: unknown): value is string | null | undefined =>
  value === undefined || value === null || isUserId(value);

// Spread first: `every` would step over the holes of a sparse list.
export const isListOf = <Item>(
  value: unknown,
  isItem: (item: unknown) => item is Item,
  min: number,
  max: number,
): value is Item[] =>
  Array.isArray(value) &&
  value.length >= min &&
  value.length <= max &&
  [...value].every((item) => isItem(item));

export const isIdList = (value: unknown, min: number, max: number): value is string[] =>
  isListOf(value, isUserId, min, max);

export const isPeople = (value: unknown): value is string[] => isIdList(value, 1, PEOPLE_MAX);

/**
 * An object with at least one field, each of which has a check and passes it. A field that is
 * `undefined` counts as absent, as it will in JSON.
 */
export function hasOnlyFields<Name extends string>(
  value: unknown,
  checks: Record<Name, (field: unknown) => boolean>,
): value is Partial<Record<Name, unknown>> {
  if (!isRecord(value)) return false;
  const fields = Object.entries(value).filter(([, field]) => field !== undefined);
  return (
    fields.length > 0 &&
    fields.every(([name, field]) => Object.hasOwn(checks, name) && checks[name as Name](field))
  );
}
