// How everybody sees a blow, and what it leaves of its target.
import type { Hit } from "../../../../../bridge/records/tabletop/Combat";
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import type { World } from "../../world";
import { type Campaign, type KeptScene, tellAll } from "../campaign";
import { noteBlow } from "../hub/evening";
import { barFor, sees } from "../sight";
import { hurt, type Wound } from "./health";

export type Struck = Pick<Hit, "kind" | "crit" | "miss"> & {
  attacker: Token | null;
  target: Token;
  /** Null while the game master has not decided. */
  amount: number | null;
  wound?: Wound;
};

export function tellOfHit(
  world: World,
  campaign: Campaign,
  scene: KeptScene,
  struck: Struck,
): void {
  const { attacker, target, amount, wound, ...how } = struck;
  tellAll(world, campaign, "campfire:hit", (member) => {
    if (!sees(campaign, scene, member, target)) return null;
    const bar = barFor(campaign, member, target, 0);
    const amountHidden = amount === null || (target.bars[0] != null && bar?.value == null);
    const state = bar && wound?.state;
    return {
      ...how,
      attackerTokenId: attacker && sees(campaign, scene, member, attacker) ? attacker.id : null,
      targetTokenId: target.id,
      amount: amountHidden ? 0 : amount,
      amountHidden,
      bloodied: state === "bloodied",
      defeated: state === "defeated",
      concentrationDc: (!amountHidden && wound?.concentrationDc) || null,
    };
  });
}

/** Whoever sees a blow goes by how its target was before: so that hears of its wound first. */
export function land(
  world: World,
  campaign: Campaign,
  scene: KeptScene,
  struck: Struck & { amount: number },
): void {
  const { target, amount, crit } = struck;
  const wound = hurt(world, campaign, scene, target, amount, crit);
  noteBlow(world, campaign, { ...struck, wound });
  tellOfHit(world, campaign, scene, { ...struck, wound });
}
