// Spells from which their targets save themselves, more or less.
import { saveBonus } from "../../../../../pages/tabletop/rules/numbers";
import { withBonus } from "../../../../../pages/tabletop/rules/rollTexts";
import type { Ability } from "../../../../../pages/tabletop/rules/vocabulary";
import { ABILITY_NAMES } from "../../../../../pages/tabletop/rules/vocabulary";
import type { Person } from "../../people";
import type { World } from "../../world";
import { roll } from "../rolling";
import { characterOf } from "../sight";
import { findOwnToken, findToken } from "../tokens";
import { land, tellOfHit } from "./blows";
import { putBeforeGm } from "./pendingDamage";

/**
 * Casts one spell at several targets, each of which rolls a save against the same difficulty. The
 * damage is rolled once and then cut for each target by its own save. What is left lands at once
 * or waits for the game master, as the campaign has it.
 */
export interface SaveSpell {
  casterTokenId: string;
  targetTokenIds: string[];
  dc: number;
  ability: Ability;
  damage: string;
  /** Whoever saves takes half of it. */
  half: boolean;
  name: string;
}

/** One roll for the damage, and one for each who saves. */
export function castSaveSpell(
  world: World,
  me: Person,
  { casterTokenId, targetTokenIds, dc, ability, damage, half, name }: SaveSpell,
): void {
  const [campaign, scene, caster] = findOwnToken(world, me, casterTokenId);
  // Nobody is hurt when one of them has gone.
  const targets = targetTokenIds.map((id) => findToken(world, me, id)[2]);
  const dealt = roll(world, me, campaign, damage, { label: `${name}: damage` }).total;
  for (const target of targets) {
    const sheet = characterOf(campaign, target)?.sheet;
    // A target without a sheet saves with a bare d20.
    const bonus = sheet ? saveBonus(sheet, ability) : 0;
    const label = `${target.name || "Someone"}: ${ABILITY_NAMES[ability]} save`;
    // The saves are rolled in the name of the campaign's game master, not of the caster. Meeting
    // the difficulty is enough.
    const isSaved =
      roll(world, campaign.gm, campaign, withBonus("1d20", bonus), { label }).total >= dc;
    // Of 15 damage, whoever saves takes 7 if `half` is set and nothing otherwise; whoever fails
    // takes all 15.
    const amount = isSaved ? (half ? Math.floor(dealt / 2) : 0) : dealt;
    const struck = {
      attacker: caster,
      target,
      kind: "spell",
      crit: false,
      miss: amount === 0,
    } as const;
    // An amount of 0 leaves nothing to decide, so it never waits.
    if (amount === 0 || !campaign.settings.gmApprovesDamage) {
      land(world, campaign, scene, { ...struck, amount });
      continue;
    }
    const tokens = { attackerTokenId: caster.id, targetTokenId: target.id };
    putBeforeGm(world, campaign, { amount, damageType: null, crit: false, ...tokens });
    // Null keeps the amount hidden from everybody until applyPending tells of it.
    tellOfHit(world, campaign, scene, { ...struck, amount: null });
  }
}
