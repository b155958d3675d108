// An attack that somebody writes onto a sheet by hand.
import { cut } from "../../../foundation/text/cut";
import { pieceId } from "../../basics/ids";
import { parseDice } from "../../rules/dice";
import type { SheetAttack } from "../../rules/sheet";

export const ATTACK_NAME_MAX = 60;
export const RANGE_MAX = 40;

export type TypedAttack = Pick<
  SheetAttack,
  "name" | "kind" | "ability" | "damage" | "damageType" | "range"
>;

/** One kind of dice and a number, so that a bonus can follow. */
const DAMAGE = /^\d*d\d+(?:[+-]\d+)?$/i;

/** Why it is none yet, as a sentence for its writer. */
export function whatIsWrong({ name, damage }: TypedAttack): string | null {
  if (!name.trim()) return "Give it a name.";
  if (!DAMAGE.test(damage.trim())) return "Damage like 1d8 or 2d6+1.";
  const dice = parseDice(damage);
  return dice.ok ? null : dice.error;
}

export const newAttack = (typed: TypedAttack): SheetAttack => ({
  ...typed,
  id: pieceId("a"),
  name: cut(typed.name.trim(), ATTACK_NAME_MAX),
  damage: typed.damage.trim(),
  range: cut(typed.range.trim(), RANGE_MAX),
  proficient: true,
  bonus: 0,
  fixedToHit: null,
  damageAbility: typed.kind !== "spell",
  notes: "",
});
