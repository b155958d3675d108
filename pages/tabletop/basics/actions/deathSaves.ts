// What a character without hit points rolls to stay alive.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { or, shape, text } from "../../../../bridge/shape";
import { answerOf } from "../../../foundation/answers/session";
import type { Cf } from "../cf";
import { cf as api } from "../client";
import { roll } from "../shapes/table";

const saved = shape({ outcome: or(text, ""), roll });

const wordsFor = (name: string): ReadonlyMap<string, string> =>
  new Map([
    ["success", "a success"],
    ["failure", "a failure"],
    ["stable", `${name} is stable`],
    ["dead", `${name} has died`],
    ["revived", `a 20! ${name} is back up with 1 HP`],
  ]);

/** After these, what has shown the saves goes. */
const LAST = ["stable", "dead", "revived"];

/** Gives what has come of it, in words. Null when nothing was rolled. */
export async function rollDeathSave(
  cf: Cf,
  { id, name }: Pick<Character, "id" | "name">,
): Promise<string | null> {
  const { say } = cf.getState();
  const answer = await answerOf(api.post(`/campfire/characters/${id}/death-save`, saved), say);
  if (!answer?.ok) return null;
  const { outcome, roll } = answer.data;
  const line = `Death save: ${roll.total}, ${wordsFor(name).get(outcome) ?? outcome}.`;
  if (LAST.includes(outcome)) say(line);
  return line;
}
