/*
 * Small checks that combine into a description of a JSON body. Each `Field` answers whether a
 * value fits and narrows its type; `optional`, `nullable`, `listOf` and `recordOf` wrap other
 * fields, and `hasFields` runs a whole set against a body. Nothing is converted or filled in.
 */
import {
  isBoolean,
  isNumberIn,
  isOneOf,
  isRecord,
  isText,
  isUserId,
  isWholeNumber,
} from "../../../bridge/checks";

export interface Field<Value> {
  accepts(value: unknown): value is Value;
}

/** What each field of a JSON body must be. */
export type Fields<Body> = { [Name in keyof Body]: Field<Body[Name]> };

export const flag: Field<boolean> = { accepts: isBoolean };

export const text = (max: number): Field<string> => ({ accepts: (value) => isText(value, max) });

export const oneOf = <const Choice>(...choices: Choice[]): Field<Choice> => ({
  accepts: (value) => isOneOf(value, choices),
});

/**
 * A missing field reads as undefined, so this lets it be left out. `nullable` does not: there the
 * field must be present, if only as null.
 */
export const optional = <Value>(field: Field<Value>): Field<Value | undefined> => ({
  accepts: (value) => value === undefined || field.accepts(value),
});

export const id: Field<string> = { accepts: isUserId };

export const number = (min: number, max: number): Field<number> => ({
  accepts: (value) => isNumberIn(value, min, max),
});

export const wholeNumber = (min: number, max: number): Field<number> => ({
  accepts: (value) => isWholeNumber(value, min, max),
});

export const nullable = <Value>(field: Field<Value>): Field<Value | null> => ({
  accepts: (value) => value === null || field.accepts(value),
});

/**
 * `accepts` is passed on detached from its field, so it must not use `this`. An empty list fits.
 */
export const listOf = <Item>(item: Field<Item>, most = Infinity): Field<Item[]> => ({
  accepts: (value): value is Item[] =>
    Array.isArray(value) && value.length <= most && value.every(item.accepts),
});

/** One that the world reads by itself. */
export const anyRecord: Field<Record<string, unknown>> = { accepts: isRecord };

export const recordOf = <Value>(fields: Fields<Value>): Field<Value> => ({
  accepts: (value) => hasFields(value, fields),
});

/**
 * Looks just at the names in `fields`, so extra ones in the body do not fail it.
 */
export const hasFields = <Body>(body: unknown, fields: Fields<Body>): body is Body =>
  isRecord(body) &&
  Object.entries<Field<unknown>>(fields).every(([name, field]) => field.accepts(body[name]));

/** The fields that a body has of these. Whatever else it has, nobody has looked at. */
export const knownIn = (body: unknown, fields: object) =>
  Object.fromEntries(Object.entries(body ?? {}).filter(([name]) => Object.hasOwn(fields, name)));
