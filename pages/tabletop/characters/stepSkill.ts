/*
 * Works out the skills after one step of a single skill, in a new object.
 */
import type { CharacterSheet } from "../rules/sheet";
import type { Skill } from "../rules/vocabulary";

type Skills = CharacterSheet["skills"];

/** Not proficient, proficient, expert, and around again. */
export function stepSkill(skills: Skills, skill: Skill): Skills {
  const { [skill]: level, ...others } = skills;
  // Not proficient is an absent key and not a 0, so the step after 2 leaves the skill out.
  if (level === 2) return others;
  return { ...others, [skill]: level === 1 ? 2 : 1 };
}
