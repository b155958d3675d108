import { expect, test } from "vitest";
import { cleanEvent } from "../../src/main/realtime/checkers/cleanEvent";

type Fields = Record<string, unknown>;

/** What a payload has in place of the good one's, and what the event then has: null when it is dropped. */
export type Change = [sent: Fields, forwarded: Fields | null];

interface Sample {
  /** A payload with nothing but what the event can't do without. */
  needs: Fields;
  /** What the event has beside those fields. */
  defaults?: Fields;
  /** The payload's field that holds the record which all of this describes, and the fields beside it. */
  within?: [field: string, beside?: Fields];
}

/**
 * Tests that an event passes with just what it needs and sheds unknown fields, that it is dropped
 * when any of that is missing or of another kind, and what becomes of each change.
 */
export function testEvent(
  name: string,
  { needs, defaults, within }: Sample,
  changes: Change[] = [],
) {
  const wrap = (fields: Fields) => (within ? { ...within[1], [within[0]]: fields } : fields);
  const rows: Change[] = [
    [{ type: "forged", unknown: 1 }, {}],
    ...Object.keys(needs).flatMap((field): Change[] => [
      [{ [field]: undefined }, null],
      [{ [field]: [] }, null],
    ]),
    ...changes,
  ];

  test(`${name}${within ? `, its ${within[0]}` : ""}`, () => {
    for (const [sent, forwarded] of rows) {
      const event = forwarded && { type: name, ...wrap({ ...needs, ...defaults, ...forwarded }) };
      const label = JSON.stringify(Object.entries(sent)).slice(0, 120);
      expect.soft(cleanEvent(name, wrap({ ...needs, ...sent })), label).toStrictEqual(event);
    }
  });
}

/** The same value comes out as went in. */
export const kept = (fields: Fields): Change => [fields, fields];

/** A text one unit too long is cut. */
export const cut = (field: string, length: number): Change => [
  { [field]: "x".repeat(length + 1) },
  { [field]: "x".repeat(length) },
];
