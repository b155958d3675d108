// Lists that are written as text, and read from it again with each letter.
import { within } from "../../rules/arithmetic";
import { LEVEL_MAX } from "../../rules/numbers";
import type { Described } from "../../rules/reference";
import { type LeveledFeature, USUAL_LEVEL } from "./data";

/** `write` makes text of a list from which `read` makes the same list. */
export interface Notation<Item> {
  read: (text: string) => Item[];
  write: (items: readonly Item[]) => string;
}

function readTrait(line: string): Described {
  const colon = line.indexOf(":");
  const end = colon > 0 ? colon : line.length;
  return { name: line.slice(0, end).trim(), text: line.slice(end + 1).trim() };
}

function writeTrait({ name, text }: Described): string {
  const line = text ? `${name}: ${text}` : name;
  return line.replace(/\s+/g, " ");
}

/** One a line, as "Name: what it does". */
export const traitLines: Notation<Described> = {
  read: (text) =>
    text
      .split("\n")
      .map(readTrait)
      .filter(({ name }) => name),
  write: (traits) => traits.map(writeTrait).join("\n"),
};

function readFeature({ name, text }: Described): LeveledFeature {
  const digits = /^\d*/.exec(name)?.[0] ?? "";
  const level = digits ? within(1, Number(digits), LEVEL_MAX) : USUAL_LEVEL;
  return { level, name: name.slice(digits.length).trim(), text };
}

/** The same, with the level first. */
export const featureLines: Notation<LeveledFeature> = {
  read: (text) => traitLines.read(text).map(readFeature),
  write: (features) =>
    traitLines.write(features.map(({ level, name, text }) => ({ name: `${level} ${name}`, text }))),
};

export const commaSeparated: Notation<string> = {
  read: (text) =>
    text
      .split(",")
      .map((part) => part.trim())
      .filter((part) => part),
  write: (parts) => parts.join(", "),
};
