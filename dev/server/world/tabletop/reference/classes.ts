// Four ways to earn a living below ground.
import type {
  SrdClass,
  SrdClassLevel,
  SrdSubclass,
} from "../../../../../pages/tabletop/rules/reference";
import type { RulesSet } from "../../../../../pages/tabletop/rules/rulesSets";
import { slotsForClasses } from "../../../../../pages/tabletop/rules/spellSlots";

/**
 * Turns a compact table of classes into the full records of the reference, with a row for each of
 * twenty levels. classesFor goes through the table for one set of rules, settles at which level a
 * subclass is chosen, and moves subclass features that would come earlier. levelsOf then spreads
 * the short lists of a class over its levels. The table itself is never changed, because both sets
 * of rules are read from it.
 */
type Feature = [level: number, name: string, text: string];

/**
 * A class as it is written down here. The three fields left out of SrdClass are either worked out
 * by classesFor or written in another way below.
 */
interface Written extends Omit<SrdClass, "levels" | "subclasses" | "subclassLevel"> {
  /**
   * The levels that bring an ability score improvement.
   */
  asi: number[];
  /**
   * These belong to the class itself; those of a subclass stand with the subclass.
   */
  features: Feature[];
  subclasses: SrdSubclass[];
  /** By the rules of 2014; by those of 2024, it is the third for everybody. */
  subclassLevel: number;
  /** Known from the first level on, and one more at each of these. */
  cantrips?: [first: number, more: number[]];
  /** Known at each level. */
  spells?: number[];
}

/**
 * Lets a subclass be written as short rows, and names their parts. The second part is called title
 * in here, because name is already that of the subclass.
 */
const subclass = (id: string, name: string, summary: string, ...features: Feature[]) => ({
  id,
  name,
  summary,
  features: features.map(([level, title, text]) => ({ level, name: title, text })),
});

/**
 * Shared by warlock and wizard. Fighter and rogue have lists of their own, with more levels in
 * them.
 */
const USUAL_ASI = [4, 8, 12, 16, 19];

/**
 * A new class needs an entry here and nothing else in this table. If it has a list of spells, that
 * needs twenty numbers, one for each level, as levelsOf looks them up by position.
 */
const CLASSES: Written[] = [
  {
    id: "fighter",
    name: "Fighter",
    hitDie: 10,
    caster: "none",
    primary: ["str", "dex"],
    armor: ["All armor", "Shields"],
    saves: ["str", "con"],
    skillChoice: {
      count: 2,
      from: [
        "acrobatics",
        "animalHandling",
        "athletics",
        "history",
        "insight",
        "intimidation",
        "perception",
        "survival",
      ],
    },
    spellAbility: null,
    subclassLevel: 3,
    subclassLabel: "Martial Archetype",
    asi: [4, 6, 8, 12, 14, 16, 19],
    features: [
      [1, "Fighting Style", "There is one way to hold it, and it is yours."],
      [1, "Second Wind", "As a bonus action you regain 1d10 hit points plus your level."],
      [2, "Action Surge", "Once between two rests you act twice. Then you sit down."],
      [5, "Extra Attack", "You strike twice. It saves time."],
      [9, "Indomitable", "You save again, and louder."],
    ],
    subclasses: [
      subclass(
        "champion",
        "Champion",
        "Does one thing, and does it until it stops moving. A natural 19 is as good as a 20 to you.",
        [3, "Improved Critical", "A 19 is a critical hit too."],
        [7, "Remarkable Athlete", "You jump as far as you say you do."],
        [10, "Second Style", "You hold it another way as well."],
      ),
      subclass(
        "gatekeeper",
        "Gatekeeper",
        "Stands where others would rather go through. Nobody gets past you without a good reason.",
        [3, "Not Here", "Whoever leaves your reach is hit on the way out."],
        [7, "Long Night", "You need half the sleep, and tell everybody."],
      ),
    ],
  },
  {
    id: "rogue",
    name: "Rogue",
    hitDie: 8,
    caster: "none",
    primary: ["dex"],
    armor: ["Light armor"],
    saves: ["dex", "int"],
    skillChoice: {
      count: 4,
      from: [
        "acrobatics",
        "athletics",
        "deception",
        "insight",
        "intimidation",
        "investigation",
        "perception",
        "performance",
        "persuasion",
        "sleightOfHand",
        "stealth",
      ],
    },
    spellAbility: null,
    subclassLevel: 3,
    subclassLabel: "Roguish Archetype",
    asi: [4, 8, 10, 12, 16, 19],
    features: [
      [1, "Expertise", "Two of your skills are embarrassingly good."],
      [1, "Sneak Attack", "Whoever didn't see you coming takes 1d6 more, and more as you grow."],
      [2, "Cunning Action", "You dash, hide or step back as a bonus action."],
      [5, "Uncanny Dodge", "Half of a blow goes past you."],
      [7, "Evasion", "Fire misses the spot where you were."],
      [11, "Reliable Talent", "You never do badly what you do well."],
    ],
    subclasses: [
      subclass(
        "thief",
        "Thief",
        "Takes what isn't nailed down, and owns a small crowbar. Windows are doors to you.",
        [3, "Fast Hands", "You pick a lock or a pocket as a bonus action."],
        [
          9,
          "Supreme Sneak",
          "You are quiet at half your speed. At full speed you are merely good.",
        ],
      ),
      subclass(
        "night-librarian",
        "Night Librarian",
        "Knows where it is written down, and who would pay to have it elsewhere.",
        [3, "Overdue", "Whoever owes you something is easier to find."],
        [9, "Quiet, Please", "Those within 15 ft of you lower their voice."],
      ),
    ],
  },
  {
    id: "warlock",
    name: "Warlock",
    hitDie: 8,
    caster: "pact",
    primary: ["cha"],
    armor: ["Light armor"],
    saves: ["wis", "cha"],
    skillChoice: {
      count: 2,
      from: [
        "arcana",
        "deception",
        "history",
        "intimidation",
        "investigation",
        "nature",
        "religion",
      ],
    },
    spellAbility: "cha",
    subclassLevel: 1,
    subclassLabel: "Otherworldly Patron",
    asi: USUAL_ASI,
    cantrips: [2, [4, 10]],
    spells: [2, 3, 4, 5, 6, 7, 8, 9, 10, 10, 11, 11, 12, 12, 13, 13, 14, 14, 15, 15],
    features: [
      [1, "Pact Magic", "Few slots, all of them large. They come back after a short rest."],
      [2, "Eldritch Invocations", "Small print that you have learned to like."],
      [3, "Pact Boon", "A blade, a book or a very small friend."],
      [11, "Mystic Arcanum", "One spell of the sixth level, once a day, no questions."],
    ],
    subclasses: [
      subclass(
        "the-lamplighter",
        "The Lamplighter",
        "Somebody who walks along the dark with a long pole, and has lit you. They will want the flame back one day, and are in no hurry at all.",
        [1, "Borrowed Flame", "You always have a light. It leans towards whoever lies."],
        [6, "Snuff", "Once between two rests you put out a light, a fire or a good mood."],
      ),
      subclass(
        "the-pond",
        "The Pond",
        "It is deeper than it looks. It calls you by your second name.",
        [1, "Gift of Gills", "You breathe under water, and sound like it."],
        [6, "Still Surface", "Who looks at you sees themselves first."],
      ),
    ],
  },
  {
    id: "wizard",
    name: "Wizard",
    hitDie: 6,
    caster: "full",
    primary: ["int"],
    armor: [],
    saves: ["int", "wis"],
    skillChoice: {
      count: 2,
      from: ["arcana", "history", "insight", "investigation", "medicine", "religion"],
    },
    spellAbility: "int",
    prepared: "full",
    subclassLevel: 2,
    subclassLabel: "Arcane Tradition",
    asi: USUAL_ASI,
    cantrips: [3, [4, 10]],
    features: [
      [1, "Spellcasting", "It is all in the book."],
      [1, "Arcane Recovery", "Once a day, a short rest gives back some of your slots."],
      [18, "Spell Mastery", "Two spells need no slot any more, and hardly you."],
    ],
    subclasses: [
      subclass(
        "evoker",
        "Evoker",
        "Prefers the spells that can be seen from the next valley, and leaves friends standing in them.",
        [2, "Sculpt Spells", "Your friends find the gaps."],
        [6, "Potent Cantrip", "Even a miss is warm."],
      ),
      subclass(
        "archivist",
        "Archivist",
        "Has read the part that the others skipped.",
        [2, "Footnotes", "You add your Intelligence to whatever somebody once wrote about."],
        [6, "Second Edition", "Once a day you cast a spell again, with corrections."],
      ),
    ],
  },
];

/**
 * The numbers 1 to 20. Array.from counts from 0, hence the one that is added.
 */
const LEVELS = Array.from({ length: 20 }, (_, at) => at + 1);

/**
 * The subclass level is handed in, because the one in the written class holds for 2014 alone. For
 * a warlock by the rules of 2024 it is 3, though 1 is written.
 */
function levelsOf(written: Written, subclassLevel: number): SrdClassLevel[] {
  const { caster, asi, features, cantrips, spells, subclassLabel } = written;
  return LEVELS.map((level) => {
    // A level can have several features or none. They keep the order in which they are written: a
    // fighter has Fighting Style before Second Wind at level 1.
    const own = features.filter(([from]) => from === level);
    // Choices to be made at this level, shown as features with a name and no text. A fighter gets
    // "Ability Score Improvement" at level 4, and "Martial Archetype subclass" at level 3.
    const placeholders = [
      ...(asi.includes(level) ? ["Ability Score Improvement"] : []),
      ...(level === subclassLevel ? [`${subclassLabel} subclass`] : []),
    ];
    // Cantrips are the first number plus one for each later level reached: a wizard with [3, [4,
    // 10]] knows 3 at level 3, 4 at level 4 and 5 from level 10 on. Spells are looked up one place
    // earlier than the level, so a warlock of level 11 reads place 10 and knows 11. A class
    // without such a list gets no such key at all, since spreading undefined adds nothing.
    return {
      level,
      asi: asi.includes(level),
      features: [
        ...own.map(([, name, text]) => ({ name, text })),
        ...placeholders.map((name) => ({ name, text: "" })),
      ],
      ...slotsForClasses([{ caster, level }]),
      ...(cantrips && {
        cantrips: cantrips[0] + cantrips[1].filter((from) => from <= level).length,
      }),
      ...(spells && { spells: spells[level - 1] }),
    };
  });
}

/** By the newer rules, nobody chooses before the third level, nor knows more than they can prepare. */
export const classesFor = (rules: RulesSet): SrdClass[] =>
  CLASSES.map((written) => {
    // The first four are taken out so that they don't end up in the result; levelsOf reads them
    // from the written class instead. The names are otherwise not needed here.
    const { asi, features, cantrips, spells, ...cls } = written;
    // Only the rules of 2024 override what is written: a wizard chooses at level 2 by those of
    // 2014, and at 3 by the newer ones.
    const subclassLevel = rules === "2024" ? 3 : cls.subclassLevel;
    // No feature of a subclass may come before the subclass is chosen. By the rules of 2024,
    // Sculpt Spells moves from level 2 to 3, while Potent Cantrip stays at 6. Subclass and
    // features are copied on the way, so the next call finds the table as it was written.
    const subclasses = cls.subclasses.map((each) => ({
      ...each,
      features: each.features.map((feature) => ({
        ...feature,
        level: Math.max(subclassLevel, feature.level),
      })),
    }));
    // The settled level and subclasses have to follow the spread, or the written ones would
    // replace them. The same level goes to levelsOf, so that the row announcing the choice agrees
    // with subclassLevel.
    return { ...cls, subclassLevel, subclasses, levels: levelsOf(written, subclassLevel) };
  });
