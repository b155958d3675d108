// Blows, and what comes of them.
import type { Hit } from "../../../../bridge/records/tabletop/Combat";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { applyDamage, hpState } from "../../../../pages/tabletop/rules/numbers";
import type { Person } from "../people";
import { forbidden } from "../refusal";
import type { World } from "../world";
import { tellAll } from "./campaign";
import { barFor, controls, sees } from "./sight";
import { findToken, putToken } from "./tokens";

export interface Blow extends Partial<Pick<Hit, "kind" | "crit" | "miss">> {
  amount?: number;
}

/** Strikes at once, without a roll. */
export function attack(
  world: World,
  me: Person,
  attacker: Pick<Token, "id">,
  target: Pick<Token, "id">,
  { kind = "melee", crit = false, miss = false, amount: force = 5 }: Blow = {},
): void {
  const [campaign, scene, striking] = findToken(world, me, attacker.id);
  const [, , struck] = findToken(world, me, target.id);
  // Only the striking token must be under the person's control; the target may be anybody's.
  if (!controls(campaign, me, striking)) throw forbidden("That token isn't yours.");
  const amount = miss ? 0 : force;
  // The first bar counts as hit points. A token without bars gives null, and the blow is still
  // told.
  const [bar = null, ...others] = struck.bars;
  const { hp } = applyDamage(bar?.value ?? 0, 0, amount);
  // A bar at 0 still counts as hurt; a miss or a bar without a value leaves it unchanged.
  const isHurt = bar?.value != null && !miss;
  const next = { ...struck, bars: [bar && isHurt ? { ...bar, value: hp } : bar, ...others] };
  // First: whoever sees the blow goes by how its target was before.
  putToken(world, campaign, scene, next);
  tellAll(world, campaign, "campfire:hit", (member) => {
    // Judged by the target as it was before the blow, so a member who couldn't see it then hears
    // nothing.
    if (!sees(campaign, scene, member, struck)) return null;
    const known = barFor(campaign, member, next, 0);
    // Whoever has no view of the bar gets "healthy", so the blow doesn't give away that the target
    // is bloodied or defeated.
    const state = known && isHurt ? hpState(hp, bar.max ?? 0) : "healthy";
    // A bar whose value the member can't see hides the amount, which is then sent as 0.
    const amountHidden = bar !== null && known?.value == null;
    return {
      attackerTokenId: sees(campaign, scene, member, striking) ? striking.id : null,
      targetTokenId: struck.id,
      kind,
      crit,
      miss,
      amount: amountHidden ? 0 : amount,
      amountHidden,
      bloodied: state === "bloodied",
      defeated: state === "defeated",
      concentrationDc: null,
    };
  });
}
