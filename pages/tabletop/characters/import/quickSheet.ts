// A sheet of the few numbers that somebody has copied in.
import { parseClassLevel } from "../../rules/classLine";
import { hitDiceOf } from "../../rules/hitPoints";
import { blankSheet, normalizeSheet } from "../../rules/normalizeSheet";
import type { SrdBuilderData } from "../../rules/reference";
import type { RulesSet } from "../../rules/rulesSets";
import type { CharacterSheet, SheetSpell } from "../../rules/sheet";
import { slotsForClasses, unspent } from "../../rules/spellSlots";
import { type Ability, scoresBy } from "../../rules/vocabulary";
import type { Numbers } from "./MainNumbers";

export interface Copied {
  /** Null until it is typed. */
  classLine: string | null;
  species: string;
  numbers: Numbers;
  saves: readonly Ability[];
  /** 2 for expertise. */
  skills: CharacterSheet["skills"];
  spells: string;
  notes: string;
}

export const NOTHING_COPIED: Copied = {
  classLine: null,
  species: "",
  numbers: { abilities: scoresBy(() => 10), ac: 10, hpMax: 10, speed: 30 },
  saves: [],
  skills: {},
  spells: "",
  notes: "",
};

export const namesIn = (text: string): string[] =>
  text
    .split(/[\r\n,]/)
    .map((name) => name.trim())
    .filter(Boolean);

interface Known {
  rules: RulesSet;
  data: SrdBuilderData | null;
  spells: SheetSpell[];
}

export function quickSheet(copied: Copied, { rules, data, spells }: Known): CharacterSheet {
  const { numbers, saves, skills, notes } = copied;
  const { abilities, ac, hpMax, speed } = numbers;
  const classes = parseClassLevel(copied.classLine ?? "", data);
  const first = data?.classes.find(({ name }) => name === classes[0]?.name);
  return normalizeSheet({
    ...blankSheet(),
    rules,
    race: copied.species.trim(),
    classes,
    abilities,
    ac,
    hp: { current: hpMax, max: hpMax, temp: 0 },
    speed,
    saves: Object.fromEntries(saves.map((ability) => [ability, true])),
    skills,
    hitDice: hitDiceOf(classes),
    spellcasting: {
      ...unspent(slotsForClasses(classes)),
      ability: first?.spellAbility ?? null,
      spells,
    },
    notes,
  });
}
