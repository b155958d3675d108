// Forty ways to surprise somebody.
import type { SrdSpell, SrdSpellName } from "../../../../../pages/tabletop/rules/reference";
import { notFound } from "../../refusal";

/**
 * Builds the spell list once, when the module loads, and answers two questions about it. Each
 * entry goes through spell, which fills in the usual values and lets the entry's details replace
 * them; bySlot and byLevel make the damage part of those details. spellsFor searches the list and
 * gives back short rows, and spellBy takes the slug from such a row and gives back the whole
 * spell. Both hand out what is in memory, without copying the lists inside.
 */
interface Details {
  /** An action, unless it says otherwise. */
  castingTime?: string;
  /**
   * 60 feet when left out, as for Counterspell and Darkness.
   */
  range?: string;
  /**
   * When left out it follows from concentration: Hold Person gets "Up to 1 minute", Fireball
   * "Instantaneous".
   */
  duration?: string;
  /**
   * Leaving it out is the only way to say no, and spell then keeps its own false.
   */
  concentration?: true;
  /**
   * Comes from bySlot or byLevel, and stays off the spell when left out. Fireball's bySlot(3, 8,
   * "d6") makes 10 - 3 = 7 entries, from 8d6 at "3" up to 14d6 at "9". Fire Bolt's byLevel("d10")
   * has four steps, and a level between two of them has no key of its own.
   */
  damage?: SrdSpell["damage"];
}

/**
 * The slug comes from the name, with each run of anything but a to z turned into one hyphen: "Ray
 * of Frost" becomes "ray-of-frost". Two names that end up with the same slug would leave the
 * second out of spellBy's reach. The details are spread last, so that they win over the values
 * above them.
 */
const spell = (
  level: number,
  name: string,
  school: string,
  classes: string,
  desc: string,
  details: Details = {},
): SrdSpell => ({
  slug: name.toLowerCase().replace(/[^a-z]+/g, "-"),
  name,
  level,
  school,
  classes: classes.split(" "),
  castingTime: "1 action",
  range: "60 feet",
  duration: details.concentration ? "Up to 1 minute" : "Instantaneous",
  concentration: false,
  desc,
  ...details,
});

/** So many dice for the spell's own slot, and one more for each higher one. */
const bySlot = (level: number, count: number, die: string) => ({
  damage: {
    bySlot: Object.fromEntries(
      Array.from({ length: 10 - level }, (_, at) => [String(level + at), `${count + at}${die}`]),
    ),
  },
});

/** Cantrips grow with whoever casts them. */
const byLevel = (die: string) => ({
  damage: {
    byCharacterLevel: { "1": `1${die}`, "5": `2${die}`, "11": `3${die}`, "17": `4${die}` },
  },
});

const W = "Wizard";
const L = "Warlock";
/**
 * Split at the space into two classes, so a class name with a space in it would fall apart.
 */
const BOTH = "Wizard Warlock";
const BONUS = { castingTime: "1 bonus action" };
/**
 * Without "as const" the value would widen to boolean, which Details doesn't take.
 */
const HOLD = { concentration: true } as const;

/**
 * Sorted by level, and spellsFor keeps this order in its answers. An entry that spreads HOLD and
 * also gives a duration keeps its own: Hex lasts up to 1 hour, not the minute that concentration
 * would bring.
 */
const SPELLS: SrdSpell[] = [
  spell(0, "Fire Bolt", "Evocation", W, "A spark with ambitions. It lights what it hits.", {
    range: "120 feet",
    ...byLevel("d10"),
  }),
  spell(0, "Eldritch Blast", "Evocation", L, "Something old coughs through your hand.", {
    range: "120 feet",
    ...byLevel("d10"),
  }),
  spell(
    0,
    "Ray of Frost",
    "Evocation",
    W,
    "Cold enough to slow anybody by 10 feet.",
    byLevel("d8"),
  ),
  spell(0, "Chill Touch", "Necromancy", BOTH, "A hand that nobody is attached to.", byLevel("d8")),
  spell(0, "Light", "Evocation", W, "A thing you touch shines for an hour. It can't be sorry.", {
    range: "Touch",
    duration: "1 hour",
  }),
  spell(
    0,
    "Mage Hand",
    "Conjuration",
    BOTH,
    "A hand that fetches, and never carries more than 10 lb.",
    {
      range: "30 feet",
      duration: "1 minute",
    },
  ),
  spell(0, "Minor Illusion", "Illusion", BOTH, "A sound or a picture, as good as your last lie.", {
    range: "30 feet",
    duration: "1 minute",
  }),
  spell(
    0,
    "Prestidigitation",
    "Transmutation",
    BOTH,
    "Cleans, warms, flavours. Mostly for parties.",
    {
      range: "10 feet",
      duration: "Up to 1 hour",
    },
  ),
  spell(0, "Message", "Transmutation", W, "You whisper, and one creature alone hears it.", {
    range: "120 feet",
    duration: "1 round",
  }),
  spell(0, "Poison Spray", "Conjuration", BOTH, "Breathe out. Then apologise.", {
    range: "10 feet",
    ...byLevel("d12"),
  }),
  spell(1, "Magic Missile", "Evocation", W, "Darts that have never missed, and say so.", {
    range: "120 feet",
    ...bySlot(1, 3, "d4"),
  }),
  spell(1, "Burning Hands", "Evocation", W, "Fifteen feet of regret in front of you.", {
    range: "Self (15-foot cone)",
    ...bySlot(1, 3, "d6"),
  }),
  spell(1, "Shield", "Abjuration", W, "A wall the size of your worry. It adds 5 to your AC.", {
    castingTime: "1 reaction, which you take when you are hit",
    range: "Self",
    duration: "1 round",
  }),
  spell(1, "Mage Armor", "Abjuration", W, "Armor that weighs nothing and clinks anyway.", {
    range: "Touch",
    duration: "8 hours",
  }),
  spell(1, "Sleep", "Enchantment", W, "The tired ones go first.", {
    range: "90 feet",
    duration: "1 minute",
    ...bySlot(1, 5, "d8"),
  }),
  spell(1, "Detect Magic", "Divination", BOTH, "For ten minutes you smell it on everybody.", {
    ...HOLD,
    range: "Self",
    duration: "Up to 10 minutes",
  }),
  spell(1, "Charm Person", "Enchantment", BOTH, "They like you until they think about it.", {
    range: "30 feet",
    duration: "1 hour",
  }),
  spell(1, "Hex", "Enchantment", L, "Whenever you hit them, it hurts 1d6 more.", {
    ...HOLD,
    ...BONUS,
    range: "90 feet",
    duration: "Up to 1 hour",
  }),
  spell(1, "Hellish Rebuke", "Evocation", L, "They started it.", {
    castingTime: "1 reaction, which you take when you are hurt",
    ...bySlot(1, 2, "d10"),
  }),
  spell(
    1,
    "Borrowed Breath",
    "Necromancy",
    L,
    "A friend regains hit points equal to 1d8 + your spellcasting ability modifier.",
    {
      range: "Touch",
    },
  ),
  spell(2, "Misty Step", "Conjuration", BOTH, "You are 30 feet over there. You always were.", {
    ...BONUS,
    range: "Self",
  }),
  spell(2, "Scorching Ray", "Evocation", W, "Three rays, for one guest or for three.", {
    range: "120 feet",
    ...bySlot(2, 6, "d6"),
  }),
  spell(2, "Invisibility", "Illusion", BOTH, "Nobody sees them until they hit somebody.", {
    ...HOLD,
    range: "Touch",
    duration: "Up to 1 hour",
  }),
  spell(2, "Web", "Conjuration", BOTH, "Twenty feet of it, between any two walls.", {
    ...HOLD,
    duration: "Up to 1 hour",
  }),
  spell(2, "Hold Person", "Enchantment", BOTH, "They stay. They don't like it.", HOLD),
  spell(2, "Darkness", "Evocation", BOTH, "It has an inside.", {
    ...HOLD,
    duration: "Up to 10 minutes",
  }),
  spell(3, "Fireball", "Evocation", W, "It gets warm. Then it is over.", {
    range: "150 feet",
    ...bySlot(3, 8, "d6"),
  }),
  spell(3, "Lightning Bolt", "Evocation", W, "A hundred feet in a straight line. Aim.", {
    range: "Self (100-foot line)",
    ...bySlot(3, 8, "d6"),
  }),
  spell(3, "Fly", "Transmutation", BOTH, "Sixty feet a round, and then the ground.", {
    ...HOLD,
    range: "Touch",
    duration: "Up to 10 minutes",
  }),
  spell(3, "Counterspell", "Abjuration", BOTH, "No.", {
    castingTime: "1 reaction, which you take when somebody casts",
  }),
  spell(3, "Vampiric Touch", "Necromancy", BOTH, "What they lose, you keep half of.", {
    ...HOLD,
    range: "Self",
    ...bySlot(3, 3, "d6"),
  }),
  spell(4, "Dimension Door", "Conjuration", BOTH, "A door to wherever you can name.", {
    range: "500 feet",
  }),
  spell(4, "Greater Invisibility", "Illusion", W, "Nobody sees them, whatever they do.", {
    ...HOLD,
    range: "Touch",
  }),
  spell(4, "Ice Storm", "Evocation", W, "Weather, thrown.", {
    range: "300 feet",
    ...bySlot(4, 4, "d8"),
  }),
  spell(4, "Blight", "Necromancy", BOTH, "Water leaves them. Plants take it personally.", {
    range: "30 feet",
    ...bySlot(4, 8, "d8"),
  }),
  spell(5, "Cone of Cold", "Evocation", W, "Sixty feet of January.", {
    range: "Self (60-foot cone)",
    ...bySlot(5, 8, "d8"),
  }),
  spell(5, "Scrying", "Divination", BOTH, "You look at them. They feel looked at.", {
    ...HOLD,
    castingTime: "10 minutes",
    range: "Self",
    duration: "Up to 10 minutes",
  }),
  spell(6, "Disintegrate", "Transmutation", W, "Dust, and what it wore.", bySlot(6, 10, "d6")),
  spell(7, "Finger of Death", "Necromancy", BOTH, "Rude to point.", bySlot(7, 7, "d8")),
  spell(9, "Wish", "Conjuration", W, "Anything. Word it well.", { range: "Self" }),
];

export function spellsFor({
  words,
  level,
  cls,
}: {
  /**
   * Any part of the name will do: "invis" finds both Invisibility and Greater Invisibility.
   */
  words: string;
  /**
   * A number as text: "0" asks for cantrips, and null for spells of any level. Text that isn't a
   * number becomes NaN, which equals no level, so nothing is found.
   */
  level: string | null;
  /**
   * Compared with capitals and all: "Wizard" matches, "wizard" doesn't. Null skips the test.
   */
  cls: string | null;
}): SrdSpellName[] {
  // Words of nothing but spaces match every name, so level and cls decide alone.
  const part = words.trim().toLowerCase();
  // A spell has to pass all three tests. The rows leave out desc, damage and the rest, which
  // spellBy gives.
  return SPELLS.filter(
    (each) =>
      each.name.toLowerCase().includes(part) &&
      (level === null || each.level === Number(level)) &&
      (cls === null || each.classes.includes(cls)),
  ).map(({ slug, name, level, school, classes }) => ({ slug, name, level, school, classes }));
}

/**
 * The slug has to match exactly, capitals included. A miss throws, so a caller never has to check
 * for undefined.
 */
export function spellBy(slug: string): SrdSpell {
  const found = SPELLS.find((each) => each.slug === slug);
  if (!found) throw notFound("There's no such spell.");
  return found;
}
