// How the builder puts what there is to choose into few words.
import { cut } from "../../../foundation/text/cut";
import { ABILITY_NAMES, SKILLS, type Skill } from "../../rules/vocabulary";

/** Marks what the campaign has made up. */
export const HOMEMADE = "Your game master's";

/** Whole words of a text, as many as fit. */
export const short = (text: string, max = 140): string =>
  text.length <= max ? text : `${cut(text, max).replace(/\s+\S*$/, "")}…`;

const skillBy = (skill: Skill) => SKILLS.find(({ id }) => id === skill);

export const skillNames = (skills: readonly Skill[]): string =>
  skills.map((skill) => skillBy(skill)?.name ?? skill).join(", ");

/** What it is tested with. */
export function skillAbility(skill: Skill): string | undefined {
  const ability = skillBy(skill)?.ability;
  return ability && ABILITY_NAMES[ability];
}
