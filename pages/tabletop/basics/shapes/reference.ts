// Reads what the server's rules reference tells, once, where it comes in.
import {
  count,
  evenEmpty,
  flag,
  ifList,
  listOf,
  mapOf,
  number,
  oneOf,
  optional,
  or,
  orNull,
  type Reader,
  shape,
  text,
  textUpTo,
  wholeText,
} from "../../../../bridge/shape";
import type {
  Described,
  SrdBackground,
  SrdBuilderData,
  SrdClass,
  SrdClassLevel,
  SrdFeat,
  SrdItem,
  SrdSpecies,
  SrdSpell,
  SrdSpellName,
  SrdSubclass,
  SrdSubspecies,
  SrdWeapon,
} from "../../rules/reference";
import type { SheetArmor } from "../../rules/sheet";
import {
  ABILITIES,
  type AbilityBonuses,
  CASTERS,
  CREATURE_SIZES,
  DAMAGE_TYPES,
  ITEM_KINDS,
  SKILL_IDS,
} from "../../rules/vocabulary";

const words = or(textUpTo(20_000), "");
const described = { name: text, text: words };
const descriptions = listOf(shape<Described>(described));
const ability = oneOf(...ABILITIES);
const skill = oneOf(...SKILL_IDS);
const skills = listOf(skill);
const isSo: Reader<true | undefined> = (value) => (value === true ? true : undefined);

const bonuses = optional(
  shape<AbilityBonuses>({
    str: optional(number),
    dex: optional(number),
    con: optional(number),
    int: optional(number),
    wis: optional(number),
    cha: optional(number),
  }),
);
const resist = optional(ifList(listOf(oneOf(...DAMAGE_TYPES))));

const subspecies = shape<SrdSubspecies>({
  id: wholeText,
  name: text,
  speed: optional(number),
  darkvision: optional(number),
  traits: descriptions,
  bonuses,
  resist,
});

const species = shape<SrdSpecies>({
  id: wholeText,
  name: text,
  size: or(oneOf(...CREATURE_SIZES), "medium"),
  speed: or(number, 30),
  darkvision: count,
  traits: descriptions,
  bonuses,
  bonusChoice: optional(shape({ count, except: listOf(ability) })),
  skills: optional(ifList(skills)),
  skillChoice: optional(shape({ from: skills })),
  resist,
  subs: listOf(subspecies),
  homebrew: isSo,
});

const subclass = shape<SrdSubclass>({
  id: wholeText,
  name: text,
  summary: words,
  features: listOf(shape({ ...described, level: count })),
});

const classLevel = shape<SrdClassLevel>({
  level: count,
  features: descriptions,
  asi: or(flag, false),
  slots: listOf(count),
  pact: orNull(shape({ level: count, slots: count })),
  cantrips: optional(number),
  spells: optional(number),
});

/** Half of its level, or, whatever else the word is, all of it. */
const prepared: Reader<SrdClass["prepared"]> = (value) => {
  if (value === "half") return "half";
  return value ? "full" : undefined;
};

const characterClass = shape<SrdClass>({
  id: wholeText,
  name: text,
  hitDie: or(oneOf(6, 8, 10, 12), 8),
  caster: or(oneOf(...CASTERS), "none"),
  primary: listOf(ability),
  armor: listOf(text),
  saves: listOf(ability),
  skillChoice: evenEmpty(shape({ count, from: skills })),
  spellAbility: orNull(ability),
  prepared,
  // One that has none never asks for it.
  subclassLevel: or(number, Number.POSITIVE_INFINITY),
  subclassLabel: or(text, "Subclass"),
  subclasses: listOf(subclass),
  levels: listOf(classLevel),
});

const background = shape<SrdBackground>({
  id: wholeText,
  name: text,
  skills,
  abilities: optional(ifList(listOf(ability))),
  tools: or(text, ""),
  feature: optional(shape(described)),
  feat: optional(shape(described)),
  gold: or(number, 0),
  homebrew: isSo,
});

const feat = shape<SrdFeat>({
  ...described,
  id: wholeText,
  type: or(text, ""),
  prerequisite: optional(text),
});

export const builderData = shape<SrdBuilderData>({
  rules: oneOf("2014", "2024"),
  credit: or(text, ""),
  species: ifList(listOf(species)),
  classes: ifList(listOf(characterClass)),
  backgrounds: ifList(listOf(background)),
  feats: listOf(feat),
});

const armor = shape<SheetArmor>({ base: number, dex: or(flag, false), maxDex: orNull(number) });

const weapon = shape<SrdWeapon>({
  damage: text,
  type: or(oneOf(...DAMAGE_TYPES), "bludgeoning"),
  category: or(oneOf("simple", "martial"), "simple"),
  ranged: optional(flag),
  finesse: optional(flag),
  versatile: optional(text),
  mastery: optional(text),
  properties: listOf(text),
  range: or(text, ""),
});

const item = shape<SrdItem>({
  id: wholeText,
  name: text,
  kind: or(oneOf(...ITEM_KINDS), "gear"),
  weight: or(number, 0),
  cost: or(number, 0),
  qty: optional(number),
  armor: optional(armor),
  weapon: optional(weapon),
  magic: optional(shape({ attunement: optional(flag), rarity: optional(text), text: words })),
});

const spellName = shape<SrdSpellName>({
  slug: wholeText,
  name: text,
  level: count,
  school: or(text, ""),
  classes: listOf(text),
});

const dice = optional(mapOf(text));

export const spell = shape<SrdSpell>({
  ...spellName.fields,
  castingTime: or(text, ""),
  range: or(text, ""),
  duration: or(text, ""),
  concentration: or(flag, false),
  damage: optional(shape({ bySlot: dice, byCharacterLevel: dice })),
  desc: words,
});

export const spells = shape({ spells: ifList(listOf(spellName)) });
export const items = shape({ items: ifList(listOf(item)) });
