const UUID = /^[0-9a-f]{8}(?:-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i;
const MOST_PEOPLE = 25;

/** An object with named fields: not null, and not a list. */
export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

export const isOneOf = <const Choice>(
  value: unknown,
  choices: readonly Choice[],
): value is Choice => choices.includes(value as Choice);

/** A text of at most `max` units; it may be empty. */
export const isText = (value: unknown, max: number): value is string =>
  typeof value === "string" && value.length <= max;

/** A text of 1 to `max` units, blanks included. */
export const isShortText = (value: unknown, max: number): value is string =>
  isText(value, max) && value !== "";

export const isTextLike = (value: unknown, form: RegExp): value is string =>
  typeof value === "string" && form.test(value);

/** The form of every id that crosses the bridge, a person's or any other. */
export const isUserId = (value: unknown): value is string => isTextLike(value, UUID);

// Spread first: `every` would step over the holes of a sparse list.
export const isPeople = (value: unknown): value is string[] =>
  Array.isArray(value) &&
  value.length >= 1 &&
  value.length <= MOST_PEOPLE &&
  [...value].every(isUserId);
