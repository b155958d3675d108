import { isOneOf, isRecord, isText } from "../../../bridge/checks";

interface Field<Value> {
  accepts(value: unknown): value is Value;
}

/** What each field of a JSON body must be. */
export type Fields<Body> = { [Name in keyof Body]: Field<Body[Name]> };

export const flag: Field<boolean> = { accepts: (value) => typeof value === "boolean" };

export const text = (max: number): Field<string> => ({ accepts: (value) => isText(value, max) });

export const oneOf = <const Choice>(...choices: Choice[]): Field<Choice> => ({
  accepts: (value) => isOneOf(value, choices),
});

export const optional = <Value>(field: Field<Value>): Field<Value | undefined> => ({
  accepts: (value) => value === undefined || field.accepts(value),
});

export const hasFields = <Body>(body: unknown, fields: Fields<Body>): body is Body =>
  isRecord(body) &&
  Object.entries<Field<unknown>>(fields).every(([name, field]) => field.accepts(body[name]));
