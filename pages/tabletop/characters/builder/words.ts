// How the builder puts what there is to choose into few words.
import { cut } from "../../../foundation/text/cut";
import { SKILLS, type Skill } from "../../rules/vocabulary";

/** Whole words of a text, as many as fit. */
export const short = (text: string, max = 140): string =>
  text.length <= max ? text : `${cut(text, max).replace(/\s+\S*$/, "")}…`;

/** Of a subspecies that names its species first. */
export const lineageName = (name: string): string => name.slice(name.indexOf(": ") + 1).trim();

export const skillNames = (skills: readonly Skill[]): string =>
  skills.map((skill) => SKILLS.find(({ id }) => id === skill)?.name ?? skill).join(", ");
