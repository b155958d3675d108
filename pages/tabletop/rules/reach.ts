// How far creatures and their attacks reach, in feet.
import { round, within } from "./arithmetic";
import type { MapGrid, Placed } from "./map";
import type { CharacterSheet, SheetAttack } from "./sheet";

/**
 * Serves as the least that reachOf gives, as the default for melee attacks and as the reach of a
 * touch.
 */
const REACH = 5;
/**
 * Caps reachOf alone. The reach of a single attack is taken as written.
 */
const REACH_MAX = 30;

/** Null where an attack has none of the kind. Infinity for any distance. */
export interface AttackReach {
  melee: number | null;
  normal: number | null;
  /** At disadvantage. */
  long: number | null;
}

/**
 * Wants a blank before the number and an "f" after it: "Reach 10 ft." fits, "reach10 ft" doesn't.
 */
const WRITTEN_REACH = /reach\s+(\d+(?:\.\d+)?)\s*f/i;

/** In melee, by all that a sheet says. */
export function reachOf(sheet?: Pick<CharacterSheet, "attacks" | "monster"> | null): number {
  const texts = [
    ...(sheet?.attacks.map(({ range, notes }) => `${range} ${notes}`) ?? []),
    ...(sheet?.monster?.actions.map(({ text }) => text) ?? []),
  ];
  const written = texts.map((text) => Number(WRITTEN_REACH.exec(text)?.[1] ?? 0));
  // Without any texts Math.max gives -Infinity, which the lower limit turns into 5, as it does the
  // 0 of a text that names no reach.
  return within(REACH, Math.max(...written), REACH_MAX);
}

const NUMBER = String.raw`(\d+(?:\.\d+)?)`;
const PAIR = new RegExp(String.raw`${NUMBER}\s*/\s*${NUMBER}`);
/**
 * Written in lower case without a flag, so it relies on reachOfAttack lowering the text first.
 */
const REACHES = new RegExp(String.raw`reach\s*${NUMBER}`);
const ANY_NUMBER = new RegExp(NUMBER);

/**
 * "20 / 60 ft" in melee gives a reach of 5 with a range of 20 and 60. For a ranged attack the same
 * text gives no melee reach.
 */
export function reachOfAttack({ kind, range = "" }: Pick<SheetAttack, "kind" | "range">) {
  const text = range.toLowerCase();
  const pair = PAIR.exec(text);
  const first = ANY_NUMBER.exec(text)?.[1];
  const [normal, long] = pair ? [Number(pair[1]), Number(pair[2])] : [null, null];
  const reach = (melee: number | null, near: number | null, far: number | null): AttackReach => ({
    melee,
    normal: near,
    long: far,
  });
  if (kind === "melee") {
    // A lone number is the reach, but the first of a pair is a range, so with a pair only the word
    // "reach" can change the default.
    const written = REACHES.exec(text)?.[1] ?? (pair ? undefined : first);
    return reach(Number(written ?? REACH), normal, long);
  }
  if (text.includes("touch")) return reach(REACH, null, null);
  if (pair) return reach(null, normal, long);
  // One number serves as both limits, which leaves no stretch at disadvantage. A text without a
  // number, such as "Self", sets no limit.
  const only = first === undefined ? Infinity : Number(first);
  return reach(null, only, only);
}

/** Neighbours are one cell apart, also across a corner, whatever the grid and the rule for diagonals. */
export function tokenDistanceFt(a: Placed, b: Placed, grid: Pick<MapGrid, "size" | "feet">) {
  // A size of 0 falls back as well, which keeps the division in gap from dividing by zero.
  const size = grid.size || 70;
  // The free space between two tokens along one axis, in cells. Both differences are 0 or less
  // when they touch or overlap there.
  const gap = (from: number, length: number, to: number, otherLength: number) =>
    Math.max(0, to - (from + length * size), from - (to + otherLength * size)) / size;
  // The larger of the two gaps counts, so a diagonal step costs no more than a straight one.
  const cells = Math.max(gap(a.x, a.w, b.x, b.w), gap(a.y, a.h, b.y, b.h));
  // One is added because a gap of 0 already means 5 feet. A gap of 35 units at size 70 is half a
  // cell, rounds to 1 and gives 10 feet.
  return (round(cells) + 1) * (grid.feet || 5);
}

export function reachText({ melee, normal, long }: AttackReach): string {
  // An infinite range is left out of the parts. If there is no melee reach either, nothing remains
  // and the text becomes "any distance".
  const isBounded = normal !== null && Number.isFinite(normal);
  const isFurther = long !== null && long !== normal;
  const parts = [
    melee !== null && `reach ${melee} ft`,
    isBounded && `range ${normal}${isFurther ? `/${long}` : ""} ft`,
  ];
  return parts.filter(Boolean).join(", ") || "any distance";
}

/** `dis` when the attack is made at disadvantage; `why` is a sentence for whoever attacks. */
export type RangeCheck = { ok: true; dis: boolean } | { ok: false; why: string };

export function checkRange(
  reach: AttackReach,
  attacker: Placed,
  target: Placed & { name: string },
  grid: Pick<MapGrid, "size" | "feet">,
  name: string,
): RangeCheck {
  const distance = tokenDistanceFt(attacker, target, grid);
  const isWithin = (most: number | null) => most !== null && distance <= most;
  // Has to come before the long range, which also covers these distances and would put them at
  // disadvantage. Limits are inclusive: 150 feet is still within 150.
  if (isWithin(reach.melee) || isWithin(reach.normal)) return { ok: true, dis: false };
  if (isWithin(reach.long)) return { ok: true, dis: true };
  const whom = target.name || "that token";
  const why = `Out of range: ${whom} is ${distance} ft away (${name}: ${reachText(reach)}).`;
  return { ok: false, why };
}
