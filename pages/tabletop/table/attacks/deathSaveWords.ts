/*
 * Puts the result of a death save into words, and tells which outcomes end the rolling.
 */
import type { DeathSave } from "../../basics/actions/deathSaves";

const wordsFor = (name: string): ReadonlyMap<string, string> =>
  new Map([
    ["success", "a success"],
    ["failure", "a failure"],
    ["stable", `${name} is stable`],
    ["dead", `${name} has died`],
    ["revived", `a 20! ${name} is back up with 1 HP`],
  ]);

/**
 * A failure with a total of 7 reads "Death save: 7, a failure."; an outcome without words of its
 * own is shown as it came.
 */
export const deathSaveLine = (name: string, { outcome, total }: DeathSave): string =>
  `Death save: ${total}, ${wordsFor(name).get(outcome) ?? outcome}.`;

/** After these, what has shown the saves goes. */
export const isLast = ({ outcome }: DeathSave): boolean =>
  ["stable", "dead", "revived"].includes(outcome);
