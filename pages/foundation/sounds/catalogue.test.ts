/*
 * Holds the host's lists of choices against `soundOf` and collects those that don't fit.
 */
import { expect, test } from "vitest";
import { ALERT_SOUNDS, ROW_CHOICES } from "../../../bridge/sounds";
import { soundOf } from "./catalogue";

test("every choice that the host accepts has a sound, and a ring only for ringing", () => {
  const ringOf = new Map([
    ["ringtone", "in"],
    ["outgoing", "out"],
  ]);
  const misfits = Object.entries({ ...ROW_CHOICES, ALERT_SOUNDS }).flatMap(([row, choices]) =>
    choices.filter((choice) => {
      const sound = soundOf(choice);
      // Rows missing from `ringOf` give undefined, so their sounds must have no `ring`. Only
      // "none" may lack a sound.
      return sound ? sound.ring !== ringOf.get(row) : choice !== "none";
    }),
  );
  expect(misfits).toEqual([]);
});
