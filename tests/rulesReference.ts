// A rules reference that is small enough to be read beside a test.
import type {
  SrdBackground,
  SrdBuilderData,
  SrdClass,
  SrdClassLevel,
  SrdItem,
  SrdSpecies,
  SrdSpell,
} from "../pages/tabletop/rules/reference";
import { slotsForClasses } from "../pages/tabletop/rules/spellSlots";

/**
 * The levels 1 to 20: the index starts at 0, hence the one that is added.
 */
const LEVELS = Array.from({ length: 20 }, (_, at) => at + 1);

/** A fighter: ever one feature at a level, and a subclass from the third on. */
export function aClass({ levels, ...changes }: Partial<SrdClass> = {}): SrdClass {
  // Read before the rows are built, because their slots depend on it.
  const caster = changes.caster ?? "none";
  // Twenty rows, built anew at each call, so a test may alter its own without touching another's.
  const rows = LEVELS.map((level): SrdClassLevel => {
    // The slots are those of somebody with this class alone at this level, worked out by the same
    // function that the pages have. A class that differs in its caster thus gets rows to match.
    const { slots, pact } = slotsForClasses([{ caster, level }]);
    return {
      level,
      slots,
      pact,
      asi: level % 4 === 0,
      features: [{ name: `Trick ${level}`, text: "" }],
    };
  });
  // Levels that are passed in replace all twenty rows. They are taken out of the changes above so
  // that the spread at the end can't put an undefined over the rows.
  return {
    id: "fighter",
    name: "Fighter",
    hitDie: 10,
    caster,
    primary: ["str", "dex"],
    armor: ["All armor"],
    saves: ["str", "con"],
    skillChoice: { count: 2, from: ["athletics", "acrobatics", "perception"] },
    spellAbility: null,
    subclassLevel: 3,
    subclassLabel: "Martial Archetype",
    subclasses: [
      {
        id: "champion",
        name: "Champion",
        summary: "Hits harder.",
        features: [
          { name: "Improved Critical", level: 3, text: "A 19 will do." },
          { name: "Remarkable Athlete", level: 7, text: "Jumps." },
        ],
      },
    ],
    levels: levels ?? rows,
    ...changes,
  };
}

/**
 * Goes through aClass, so that "full" reaches the calculation of the slots. The caller's changes
 * come last, and another caster among them gives other slots too.
 */
export const aWizard = (changes: Partial<SrdClass> = {}): SrdClass =>
  aClass({
    id: "wizard",
    name: "Wizard",
    hitDie: 6,
    caster: "full",
    primary: ["int"],
    armor: [],
    saves: ["int", "wis"],
    skillChoice: { count: 2, from: ["arcana", "history"] },
    spellAbility: "int",
    prepared: "full",
    subclassLevel: 2,
    subclassLabel: "Arcane Tradition",
    subclasses: [],
    ...changes,
  });

/**
 * Has no subspecies, so a test of that choice must pass its own subs.
 */
export const aSpecies = (changes: Partial<SrdSpecies> = {}): SrdSpecies => ({
  id: "elf",
  name: "Elf",
  size: "medium",
  speed: 30,
  darkvision: 60,
  traits: [{ name: "Keen Senses", text: "Hears you coming." }],
  subs: [],
  ...changes,
});

/**
 * The two skills overlap with neither class's list, so no choice is taken away by the background.
 */
export const aBackground = (changes: Partial<SrdBackground> = {}): SrdBackground => ({
  id: "acolyte",
  name: "Acolyte",
  skills: ["insight", "religion"],
  tools: "",
  gold: 15,
  ...changes,
});

/**
 * One class without spells and one with them, of which just the fighter has a subclass. A list in
 * the changes replaces the whole list here.
 */
export const builderData = (changes: Partial<SrdBuilderData> = {}): SrdBuilderData => ({
  rules: "2014",
  credit: "Thanks to everybody.",
  species: [aSpecies()],
  classes: [aClass(), aWizard()],
  backgrounds: [aBackground()],
  feats: [{ id: "alert", name: "Alert", text: "Never surprised.", type: "general" }],
  ...changes,
});

/**
 * The cheapest plain thing: without a weapon field, which aWeapon adds.
 */
export const anItem = (changes: Partial<SrdItem> = {}): SrdItem => ({
  id: "rope",
  name: "Rope",
  kind: "gear",
  weight: 5,
  cost: 1,
  ...changes,
});

/**
 * The cost belongs to the item and the rest to its weapon, so the two are parted here. With {
 * cost: 2, damage: "1d4" } the item costs 2, and its weapon does 1d4 slashing. The weight stays
 * the 5 of anItem.
 */
export const aWeapon = (
  id: string,
  name: string,
  { cost = 10, ...weapon }: Partial<NonNullable<SrdItem["weapon"]>> & { cost?: number } = {},
): SrdItem =>
  anItem({
    id,
    name,
    kind: "weapon",
    cost,
    weapon: {
      damage: "1d8",
      type: "slashing",
      category: "martial",
      properties: [],
      range: "",
      ...weapon,
    },
  });

/**
 * The keys of bySlot are slot levels as text. It has entries for 3 and 4 alone, so a test that
 * casts higher must add its own.
 */
export const aSpell = (changes: Partial<SrdSpell> = {}): SrdSpell => ({
  slug: "fireball",
  name: "Fireball",
  level: 3,
  school: "Evocation",
  classes: ["Wizard"],
  castingTime: "1 action",
  range: "150 feet",
  duration: "Instantaneous",
  concentration: false,
  damage: { bySlot: { "3": "8d6", "4": "9d6" } },
  desc: "It gets warm. Then it is over.",
  ...changes,
});
