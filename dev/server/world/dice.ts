// Rolls what the dice notation says.
import { randomInt } from "node:crypto";
import type { ChatRoll } from "../../../bridge/records/MessageCards";
import {
  DICE_MAX_EXPLOSIONS,
  type DiceNode,
  facesOf,
  isMatch,
  parseDice,
} from "../../../pages/tabletop/rules/dice";
import { perWorld } from "./perWorld";
import { invalid } from "./refusal";
import type { World } from "./world";

type DiceTerm = Extract<DiceNode, { t: "dice" }>;

interface Die {
  face: number;
  sides: DiceTerm["sides"];
  kept: boolean;
}

/** What the next dice show, whoever throws them. */
const loaded = perWorld((): number[] => []);

/** For a test, or for a good story. */
export const loadDice = (world: World, ...faces: number[]): void =>
  void loaded(world).push(...faces);

/**
 * Throws a single die and applies its rerolls and limits. Loaded faces are used up first, in the
 * order they were added, and chance takes over when none is left.
 */
function throwDie(world: World, { sides, mods }: DiceTerm): number {
  const [lowest, highest] = facesOf(sides);
  // The upper bound of randomInt is exclusive, hence the + 1: a die from 1 to 6 asks for
  // randomInt(1, 7).
  const once = () => loaded(world).shift() ?? randomInt(lowest, highest + 1);
  let face = once();
  const { reroll, min = lowest, max = highest } = mods;
  // With `once`, the second face stands even if it matches again. Otherwise the die is thrown
  // until a face doesn't match.
  while (reroll && isMatch(face, reroll)) {
    face = once();
    if (reroll.once) break;
  }
  // The limits come after the rerolls, so those look at the bare face. With a min of 2, a 1 that
  // stands counts as 2.
  return Math.min(max, Math.max(min, face));
}

function throwTerm(world: World, term: DiceTerm): Die[] {
  const { count, sides, mods } = term;
  const { keep, drop, explode } = mods;
  const faces: number[] = [];
  let toThrow = count;
  while (faces.length < toThrow) {
    const face = throwDie(world, term);
    faces.push(face);
    // Each matching face adds one throw, and the added dice can match too. Two dice exploding on 6
    // that show 6, 3 and then 4 end as three dice. DICE_MAX_EXPLOSIONS caps the extra ones, so the
    // loop ends.
    if (explode && isMatch(face, explode) && toThrow < count + DICE_MAX_EXPLOSIONS) toThrow++;
  }
  // Sorts positions and not faces, so that equal faces remain separate dice. For 4, 1, 4, 6 the
  // order is 1, 0, 2, 3; keeping the highest three leaves out position 1, and the dice still come
  // back as they were thrown.
  const fromLowest = [...faces.keys()].sort(
    (one, other) => (faces[one] ?? 0) - (faces[other] ?? 0),
  );
  const ends = (high: boolean, n: number) =>
    high ? fromLowest.slice(fromLowest.length - n) : fromLowest.slice(0, n);
  const kept = keep ? ends(keep.high, keep.n) : fromLowest;
  const dropped = drop ? ends(drop.high, drop.n) : [];
  return faces.map((face, at) => ({
    face,
    sides,
    kept: kept.includes(at) && !dropped.includes(at),
  }));
}

/**
 * With a success condition the result is how many kept dice meet it, not their sum: 3, 5 and 6
 * against "5 or more" are worth 2.
 */
function worthOf(dice: Die[], { success }: DiceTerm["mods"]): number {
  const kept = dice.filter((die) => die.kept).map(({ face }) => face);
  if (success) return kept.filter((face) => isMatch(face, success)).length;
  return kept.reduce((sum, face) => sum + face, 0);
}

/**
 * Writes 4 and 6 kept with a 1 dropped as "4 + 6 (not 1)". Successes are parted by commas, since
 * they aren't added up, and 0 is written when no die is kept.
 */
function spell(dice: Die[], { success }: DiceTerm["mods"]): string {
  const faces = (kept: boolean, sign: string) =>
    dice
      .filter((die) => die.kept === kept)
      .map(({ face }) => face)
      .join(sign);
  const dropped = faces(false, ", ");
  return `${faces(true, success ? ", " : " + ") || 0}${dropped && ` (not ${dropped})`}`;
}

/**
 * Division rounds down, also below zero, so -7 / 2 gives -4. Dividing by zero gives 0 and not
 * Infinity.
 */
const COUNT = {
  "+": (a: number, b: number) => a + b,
  "-": (a: number, b: number) => a - b,
  "*": (a: number, b: number) => a * b,
  "/": (a: number, b: number) => (b === 0 ? 0 : Math.floor(a / b)),
};

interface Thrown {
  total: number;
  /** What it is made of, in words. */
  text: string;
  dice: Die[];
}

/** Several dice count as one number. */
const closed = ({ t }: DiceNode, { text, dice }: Thrown): string =>
  t === "dice" && dice.filter(({ kept }) => kept).length > 1 ? `(${text})` : text;

/**
 * Walks the parsed expression from the leaves up and carries the total, its wording and the dice
 * together, so each die is thrown exactly once and the text always matches the total.
 */
function work(world: World, node: DiceNode): Thrown {
  switch (node.t) {
    case "num":
      return { total: node.v, text: String(node.v), dice: [] };
    case "dice": {
      const dice = throwTerm(world, node);
      return { total: worthOf(dice, node.mods), text: spell(dice, node.mods), dice };
    }
    case "neg":
    case "group": {
      const inner = work(world, node.a);
      if (node.t === "group") return { ...inner, text: `(${inner.text})` };
      // The minus changes the total and the text, but the dice keep the faces they showed.
      return { ...inner, total: -inner.total, text: `-${closed(node.a, inner)}` };
    }
    case "bin": {
      // The left side is thrown first, which settles the order in which loaded dice are used up
      // and in which dice are listed.
      const [a, b] = [work(world, node.a), work(world, node.b)];
      const total = COUNT[node.op](a.total, b.total);
      const text = `${closed(node.a, a)} ${node.op} ${closed(node.b, b)}`;
      return { total, text, dice: [...a.dice, ...b.dice] };
    }
  }
}

export interface ThrownRoll extends ChatRoll {
  /** What the twenty-sided die shows that counts. */
  natural: number | null;
}

/**
 * Refuses an expression that can't be read before any die is thrown. For two six-sided dice plus 3
 * that show 4 and 6, the breakdown is "(4 + 6) + 3 = 13".
 */
export function throwDice(world: World, expression: string): ThrownRoll {
  const read = parseDice(expression);
  if (!read.ok) throw invalid(read.error);
  const { total, text, dice } = work(world, read.expr.root);
  // The first kept d20 counts, so of 7 and 15 with the higher one kept, natural is 15. It is null
  // when no d20 was kept.
  const d20 = dice.find(({ sides, kept }) => sides === 20 && kept);
  return {
    expression,
    label: read.expr.label,
    total,
    breakdown: `${text} = ${total}`,
    dice: dice.map(({ face, sides, kept }) => ({
      kept,
      crit: sides === 20 && face === 20,
      fumble: sides === 20 && face === 1,
    })),
    natural: d20?.face ?? null,
  };
}
