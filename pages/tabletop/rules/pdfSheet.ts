// Reads a sheet from the form fields of a character-sheet PDF, whoever has designed it.
import { sumOf, within } from "./arithmetic";
import { classesLine, parseClassLevel } from "./classLine";
import { hitDiceOf } from "./hitPoints";
import { blankSheet, normalizeSheet } from "./normalizeSheet";
import { mod, profBonus, totalLevel } from "./numbers";
import {
  type Finder,
  finder,
  joinThousands,
  numberIn,
  type PdfFields,
  withPlainMinus,
} from "./pdfFields";
import type { SrdBuilderData } from "./reference";
import type { RulesSet } from "./rulesSets";
import type { CharacterSheet, SheetAttack, SheetClass, SheetFeature, SheetItem } from "./sheet";
import { slotsForClasses, unspent } from "./spellSlots";
import {
  ABILITIES,
  ABILITY_NAMES,
  type Ability,
  DAMAGE_TYPES,
  SKILLS,
  type Skill,
  scoresBy,
} from "./vocabulary";

/**
 * Spell names travel beside the sheet, whose own list of spells the import leaves empty.
 */
interface PdfImportResult {
  name: string;
  sheet: CharacterSheet;
  /** For the player to check. */
  found: string[];
  /**
   * Labels for the basics that could not be read. Saves, skills, attacks and items are not
   * reported here when absent.
   */
  missing: string[];
  spellNames: string[];
}

/**
 * The names in a list stand in order of preference: the first with any text wins. Case, blanks and
 * signs don't matter to the finder, so "CharacterName" also finds "Character Name". "Features and
 * Traits" and "Features & Traits" are both needed, because the word "and" stays in the key while
 * the sign goes.
 */
const FIELDS = {
  name: ["CharacterName", "Name", "CharacterName 2"],
  classes: ["ClassLevel", "Class"],
  race: ["Race", "Species"],
  xp: ["XP", "Experience Points"],
  ac: ["AC", "ArmorClass"],
  hpMax: ["HPMax", "Max HP", "Hit Point Maximum"],
  hpCurrent: ["HPCurrent", "Current HP"],
  speed: ["Speed", "Walking Speed"],
  prof: ["ProfBonus", "Proficiency Bonus"],
  casting: ["SpellcastingAbility 2", "Spellcasting Ability"],
  equipment: ["Equipment", "Inventory"],
  features: ["Features and Traits", "Features & Traits", "Features"],
  moreFeatures: ["Feat+Traits", "Additional Features and Traits", "ADDITIONAL FEATURES & TRAITS"],
  proficiencies: [
    "ProficienciesLang",
    "Proficiencies & Languages",
    "OTHER PROFICIENCIES & LANGUAGES",
  ],
};

/**
 * One row for each attack: names, to-hit, damage, in the order in which attacksIn takes them
 * apart. The place of a row also makes the id of its attack.
 */
const WEAPONS = [
  [
    ["Wpn Name", "Weapon Name 1", "Wpn1 Name"],
    ["Wpn1 AtkBonus", "Weapon Attack 1"],
    ["Wpn1 Damage", "Weapon Damage 1"],
  ],
  [
    ["Wpn Name 2", "Weapon Name 2", "Wpn2 Name"],
    ["Wpn2 AtkBonus", "Weapon Attack 2"],
    ["Wpn2 Damage", "Weapon Damage 2"],
  ],
  [
    ["Wpn Name 3", "Weapon Name 3", "Wpn3 Name"],
    ["Wpn3 AtkBonus", "Weapon Attack 3"],
    ["Wpn3 Damage", "Weapon Damage 3"],
  ],
] as const;

/** Some sheets shorten or misspell these. */
const SKILL_FIELDS = new Map<Skill, string[]>([
  ["animalHandling", ["Animal", "Animal Handling"]],
  ["survival", ["Survival", "Survivial"]],
]);

/**
 * Keys are lower case, as spellAbilityIn looks them up by the lowered class name.
 */
const SPELL_ABILITIES = new Map<string, Ability>([
  ["bard", "cha"],
  ["paladin", "cha"],
  ["sorcerer", "cha"],
  ["warlock", "cha"],
  ["cleric", "wis"],
  ["druid", "wis"],
  ["ranger", "wis"],
  ["wizard", "int"],
  ["artificer", "int"],
]);

/**
 * Keeps the scores from 1 to 30. A field without a number becomes 0 and drops out, so the size of
 * the map tells whether all the abilities were read.
 */
function scoresIn({ text }: Finder): Map<Ability, number> {
  const read = ABILITIES.map((ability) => {
    const name = ability.toUpperCase();
    const score = numberIn(text(name, `${name}score`, ABILITY_NAMES[ability]));
    return [ability, score ?? 0] as const;
  });
  return new Map(read.filter(([, score]) => score >= 1 && score <= 30));
}

/** Told by the printed bonuses: nobody has that much without being proficient. */
function savesIn({ text }: Finder, sheet: CharacterSheet, prof: number): Ability[] {
  return ABILITIES.filter((ability) => {
    const name = ABILITY_NAMES[ability];
    const bonus = numberIn(text(`ST ${name}`, `${name} Save`, `${ability.toUpperCase()} Save`));
    // With INT 18 and proficiency +3 the mark is 7, so a printed "+7" counts. A field without a
    // number tells nothing and counts as not proficient.
    return bonus !== null && bonus >= mod(sheet, ability) + prof;
  });
}

/**
 * Works back from the printed bonus to how often proficiency is in it: with a modifier of 4 and
 * +3, a printed 10 leaves 6 and gives 2, and a printed 7 leaves 3 and gives 1.
 */
function skillsIn({ text }: Finder, sheet: CharacterSheet, prof: number): [Skill, 1 | 2][] {
  return SKILLS.flatMap(({ id, name, ability }): [Skill, 1 | 2][] => {
    const bonus = numberIn(text(...(SKILL_FIELDS.get(id) ?? [name])));
    // A missing bonus becomes -Infinity, which reaches neither mark.
    const extra = (bonus ?? -Infinity) - mod(sheet, ability);
    // The double has to be tested first, because whatever reaches it also reaches the single mark.
    if (extra >= 2 * prof) return [[id, 2]];
    return extra >= prof ? [[id, 1]] : [];
  });
}

/**
 * Knows the plain hyphen alone, so the text must go through withPlainMinus first. Otherwise "1d8 −
 * 1" would lose its "− 1".
 */
const DICE = /\d+d\d+(?:\s*[+-]\s*\d+)?/;

/**
 * The type that stands first in the text wins, whatever the order of DAMAGE_TYPES: "1d6 piercing +
 * 1d6 fire" is piercing. Bludgeoning stands in where no type is named.
 */
function damageTypeIn(text: string): SheetAttack["damageType"] {
  const lower = text.toLowerCase();
  const [first] = DAMAGE_TYPES.filter((type) => lower.includes(type)).sort(
    (a, b) => lower.indexOf(a) - lower.indexOf(b),
  );
  return first ?? "bludgeoning";
}

/**
 * The order matters: "Crossbow (bolts)" matches both patterns and has to come out as ranged. Names
 * that match neither are melee.
 */
function attackKindOf(name: string): SheetAttack["kind"] {
  if (/bow|dart|sling|javelin/i.test(name)) return "ranged";
  return /bolt|blast|ray|spell/i.test(name) ? "spell" : "melee";
}

/**
 * The printed numbers are taken as they are, so ability, proficiency and bonus stay out of the
 * attack and cannot be counted a second time.
 */
const attacksIn = ({ text }: Finder): SheetAttack[] =>
  WEAPONS.flatMap(([names, toHit, damage], at) => {
    const name = text(...names);
    const dealt = withPlainMinus(text(...damage));
    const [dice] = DICE.exec(dealt) ?? [];
    // A row needs both a name and dice. A skipped row leaves a gap in the ids: the first and third
    // alone become w0 and w2.
    if (!name || !dice) return [];
    return {
      id: `w${at}`,
      name: name.slice(0, 60),
      kind: attackKindOf(name),
      ability: null,
      proficient: false,
      bonus: 0,
      fixedToHit: numberIn(text(...toHit)),
      damage: dice.replace(/\s/g, ""),
      damageAbility: false,
      damageType: damageTypeIn(dealt),
      range: "",
      notes: "Imported: the to-hit and damage are the sheet’s numbers.",
    };
  });

/**
 * What the form says goes first, if it is exactly an ability's short or full name, such as "int"
 * or "Intelligence". Otherwise the first class that casts decides. Null if there is none, or if
 * SPELL_ABILITIES lacks it.
 */
function spellAbilityIn({ text }: Finder, classes: readonly SheetClass[]): Ability | null {
  const word = text(...FIELDS.casting).toLowerCase();
  const named = ABILITIES.find(
    (ability) => word === ability || word === ABILITY_NAMES[ability].toLowerCase(),
  );
  const caster = classes.find((each) => each.caster !== "none");
  return named ?? SPELL_ABILITIES.get(caster?.name.toLowerCase() ?? "") ?? null;
}

const SPELL_NAMES_MAX = 120;

function spellNamesIn({ all }: Finder): string[] {
  // The prefix "spells" also catches fields such as "Spell Slots 1", whose key is "spellslots1".
  // The filter drops bare numbers like theirs, along with texts under 3 or over 60 signs.
  const names = [...all("spells"), ...all("spellname")]
    .map((text) => text.replace(/\s*\[[^\]]*\]|\([^)]*\)/g, "").trim())
    .filter((name) => name.length >= 3 && name.length <= 60 && !/^\d+$/.test(name));
  // Repeats go before the cut, so they use up none of the room.
  return [...new Set(names)].slice(0, SPELL_NAMES_MAX);
}

const ITEMS_MAX = 60;
/** A comma within parentheses belongs to what they are about. */
const BETWEEN_ITEMS = /[\r\n]+|,(?![^(]*\))/;

/**
 * Thousands are joined before the split, or "1,000 candles" would break into two items at its
 * comma. Ids are given after the filter and so run without gaps.
 */
const itemsIn = (text: string): SheetItem[] =>
  joinThousands(text)
    .split(BETWEEN_ITEMS)
    .map((line) => line.trim())
    .filter((line) => line.length >= 2)
    .slice(0, ITEMS_MAX)
    .map((line, at) => {
      // A number counts as the quantity if a blank and a name follow: "2x Dagger" is 2 of
      // "Dagger". Any other line is one item under its whole text.
      const [, qty, name] = /^(\d+)\s*[x×]?\s+(.+)$/s.exec(line) ?? [];
      return {
        id: `i${at}`,
        name: (name ?? line).slice(0, 80),
        qty: qty === undefined ? 1 : Number(qty),
        notes: "",
      };
    });

function featuresIn({ text }: Finder): SheetFeature[] {
  const features = [
    { id: "p0", name: "Features and traits (imported)", text: text(...FIELDS.features) },
    { id: "p1", name: "More features and traits (imported)", text: text(...FIELDS.moreFeatures) },
  ];
  // The ids are set before this filter, so a sheet with further features alone keeps p1 for them.
  return features.filter((feature) => feature.text);
}

function notesIn({ text }: Finder): string {
  const notes = [
    ["Proficiencies and languages", text(...FIELDS.proficiencies)],
    ["Personality", text("PersonalityTraits")],
  ];
  // An empty text takes its title with it.
  return notes
    .filter(([, said]) => said)
    .map(([title, said]) => `${title}: ${said}`)
    .join("\n\n");
}

/**
 * Gives a part to spread into the sheet. Without any money it is empty, so that the blank sheet's
 * coins stay. A negative count becomes 0.
 */
function coinsIn({ text }: Finder) {
  const count = (name: string) => Math.max(0, numberIn(text(name)) ?? 0);
  const coins = {
    cp: count("CP"),
    sp: count("SP"),
    ep: count("EP"),
    gp: count("GP"),
    pp: count("PP"),
  };
  return sumOf(Object.values(coins)) > 0 ? { coins } : {};
}

/**
 * Null if no maximum above 0 can be read. A current value outside 0 to max becomes max, so 40 of
 * 32 gives 32, while 0 is kept.
 */
function healthIn({ text }: Finder) {
  const max = numberIn(text(...FIELDS.hpMax)) ?? 0;
  if (max <= 0) return null;
  const current = numberIn(text(...FIELDS.hpCurrent)) ?? max;
  return { max, current: current >= 0 && current <= max ? current : max, temp: 0 };
}

const attackText = (attacks: readonly SheetAttack[]) =>
  `${attacks.length} attack${attacks.length === 1 ? "" : "s"} (${attacks.map(({ name }) => name).join(", ")})`;

/**
 * Each step feeds a later one: the classes give the level for a proficiency bonus that isn't
 * printed, and the scores and that bonus are what printed saves and skills are measured against.
 * Only at the end does everything go through normalizeSheet as one sheet.
 */
export function sheetFromPdfFields(
  fields: PdfFields,
  rules: RulesSet,
  data: SrdBuilderData | null,
): PdfImportResult {
  const found: string[] = [];
  const missing: string[] = [];
  // An empty or false line counts as not found. Without a second argument that passes in silence,
  // as for attacks and items.
  const report = (line: string | false, orElse?: string) => {
    if (line) found.push(line);
    else if (orElse) missing.push(orElse);
  };
  const form = finder(fields);
  const { text } = form;

  const name = text(...FIELDS.name).slice(0, 60);
  if (!name) missing.push("Name");
  const classes = parseClassLevel(text(...FIELDS.classes), data);
  report(classesLine(classes), "Class and level");

  const scores = scoresIn(form);
  // A score that was not read becomes 10. Those that were read are used even when the set is
  // incomplete and reported as missing.
  const abilities = scoresBy((ability) => scores.get(ability) ?? 10);
  const scoreText = ABILITIES.map((each) => `${each.toUpperCase()} ${abilities[each]}`).join(" · ");
  report(scores.size === ABILITIES.length && scoreText, "Ability scores");

  const blank = blankSheet();
  const ac = numberIn(text(...FIELDS.ac));
  const hp = healthIn(form);
  const speed = numberIn(text(...FIELDS.speed)) ?? 0;
  // Takes the blank sheet's value for whatever was not read, so one missing field does not cost
  // the others.
  const read = {
    ac: ac === null ? blank.ac : within(0, ac, 40),
    hp: hp ?? blank.hp,
    speed: speed > 0 ? speed : blank.speed,
  };
  // Needs both armor class and hit points. If one is missing the label is reported, though the
  // other still goes into the sheet.
  report(
    ac !== null && hp !== null && `AC ${read.ac} · HP ${read.hp.max} · Speed ${read.speed} ft`,
    "Armor class or hit points",
  );

  const scored = { ...blank, abilities };
  // The printed bonus goes before the computed one, since the saves and skills below are compared
  // with printed numbers too.
  const prof = numberIn(text(...FIELDS.prof)) ?? profBonus(totalLevel({ classes }));
  const saves = savesIn(form, scored, prof);
  const skills = skillsIn(form, scored, prof);
  report(
    saves.length + skills.length > 0 &&
      `${saves.length} saving throws, ${skills.length} skills, proficiency +${prof}`,
  );
  const attacks = attacksIn(form);
  report(attacks.length > 0 && attackText(attacks));
  const inventory = itemsIn(text(...FIELDS.equipment));
  report(inventory.length > 0 && `${inventory.length} items`);

  const xp = numberIn(text(...FIELDS.xp)) ?? 0;
  // Later entries win: the blank sheet with its scores lies at the bottom, and what was read
  // covers it. XP and coins are spread in only when above 0, and leave the blank values alone
  // otherwise.
  const sheet = normalizeSheet({
    ...scored,
    ...read,
    rules,
    classes,
    race: text(...FIELDS.race),
    background: text("Background"),
    alignment: text("Alignment"),
    ...(xp > 0 && { xp }),
    hitDice: hitDiceOf(classes),
    saves: Object.fromEntries(saves.map((ability) => [ability, true])),
    skills: Object.fromEntries(skills),
    attacks,
    spellcasting: {
      ...unspent(slotsForClasses(classes)),
      ability: spellAbilityIn(form, classes),
      spells: [],
    },
    ...coinsIn(form),
    inventory,
    features: featuresIn(form),
    notes: notesIn(form),
  });
  return { name, sheet, found, missing, spellNames: spellNamesIn(form) };
}
