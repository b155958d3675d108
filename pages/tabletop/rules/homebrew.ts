// Species and backgrounds that a campaign made up, among those of the rules.
import { choiceOf, type Given, listOf, numberOf, recordOf, textOf, wordsOf } from "./reading";
import type { Described, SrdBackground, SrdBuilderData, SrdSpecies } from "./reference";
import {
  ABILITIES,
  type AbilityBonuses,
  CREATURE_SIZES,
  DAMAGE_TYPES,
  isAbility,
  isDamageType,
  isSkill,
  SKILL_IDS,
} from "./vocabulary";

/** What a game master has written, and nobody has checked. */
interface Homemade {
  id: string;
  kind: string;
  name: string;
  data: unknown;
}

const TRAITS_MAX = 40;
const FEET_MAX = 500;
const TEXT_MAX = 4000;

function traitOf(value: unknown): Described | null {
  const { name, text } = recordOf(value);
  return name ? { name: textOf(name, 100), text: textOf(text, TEXT_MAX) } : null;
}

function bonusesOf(value: unknown): AbilityBonuses {
  const given = recordOf(value);
  const bonuses = ABILITIES.map((ability) => [ability, numberOf(given[ability], -10, 10, 0)]);
  return Object.fromEntries(bonuses.filter(([, bonus]) => bonus !== 0));
}

const skillsOf = ({ skills }: Given) => wordsOf(skills, SKILL_IDS.length, isSkill);

function speciesOf({ id, name, data }: Homemade): SrdSpecies {
  const given = recordOf(data);
  return {
    id: `hb-${id}`,
    name,
    size: choiceOf(given.size, CREATURE_SIZES, "medium"),
    speed: numberOf(given.speed, 0, FEET_MAX, 30),
    darkvision: numberOf(given.darkvision, 0, FEET_MAX, 0),
    traits: listOf(given.traits, TRAITS_MAX, traitOf),
    bonuses: bonusesOf(given.bonuses),
    skills: skillsOf(given),
    resist: wordsOf(given.resist, DAMAGE_TYPES.length, isDamageType),
    subs: [],
    homebrew: true,
  };
}

function backgroundOf({ id, name, data }: Homemade): SrdBackground {
  const given = recordOf(data);
  const text = textOf(given.text, TEXT_MAX);
  return {
    id: `hb-${id}`,
    name,
    skills: skillsOf(given),
    abilities: wordsOf(given.abilities, ABILITIES.length, isAbility),
    tools: textOf(given.tools, TEXT_MAX),
    ...(text && { feature: { name, text } }),
    gold: 0,
    homebrew: true,
  };
}

export function withHomebrew(data: SrdBuilderData, entries: readonly Homemade[]): SrdBuilderData {
  const of = (kind: string) => entries.filter((entry) => entry.kind === kind);
  return {
    ...data,
    species: [...data.species, ...of("species").map(speciesOf)],
    backgrounds: [...data.backgrounds, ...of("background").map(backgroundOf)],
  };
}
