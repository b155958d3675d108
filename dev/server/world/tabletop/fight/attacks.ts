// Who strikes whom, and how well.
import type { Hit } from "../../../../../bridge/records/tabletop/Combat";
import type { Roll } from "../../../../../bridge/records/tabletop/Roll";
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { applyDamage } from "../../../../../pages/tabletop/rules/numbers";
import { critDice } from "../../../../../pages/tabletop/rules/rollTexts";
import type { SheetAttack } from "../../../../../pages/tabletop/rules/sheet";
import type { Person } from "../../people";
import { notFound } from "../../refusal";
import type { World } from "../../world";
import { type Campaign, runs } from "../campaign";
import { showRoll, throwRoll } from "../rolling";
import { characterOf } from "../sight";
import { findOwnToken, findToken } from "../tokens";
import { land, tellOfHit } from "./blows";
import { putBeforeGm } from "./pendingDamage";

/**
 * Settles one token's strike at another, either at once with a given amount or by rolling to hit
 * and then for damage. In both ways the attacker has to pass findOwnToken, the target only
 * findToken, and what comes of it is gathered in one `struck`. A miss goes to tellOfHit alone,
 * while a hit goes through land, which wounds the target and then tells of it. A rolled hit may
 * wait in putBeforeGm instead, and then everybody sees the blow without its amount.
 */
export interface Blow extends Partial<Pick<Hit, "kind" | "crit" | "miss">> {
  amount?: number;
}

/** Strikes at once, without a roll. */
export function attack(
  world: World,
  me: Person,
  { id: attackerId }: Pick<Token, "id">,
  { id: targetId }: Pick<Token, "id">,
  { kind = "melee", crit = false, miss = false, amount = 5 }: Blow = {},
): void {
  const [campaign, scene, attacker] = findOwnToken(world, me, attackerId);
  const [, , target] = findToken(world, me, targetId);
  const struck = { attacker, target, kind, crit, miss };
  // A miss goes round land, so no hit points change and no blow is noted.
  if (miss) tellOfHit(world, campaign, scene, { ...struck, amount: 0 });
  else land(world, campaign, scene, { ...struck, amount });
}

export interface RolledAttack {
  attackerTokenId: string;
  targetTokenId: string;
  /**
   * Both `toHit` and `damage` are dice texts, and only a `toHit` that begins with 1d20 can take
   * advantage.
   */
  attack: Pick<SheetAttack, "name" | "kind" | "damageType"> & { toHit: string; damage: string };
  advantage?: "adv" | "dis";
  visibility?: Roll["visibility"];
}

const D20 = { adv: "2d20kh1", dis: "2d20kl1" };
/**
 * For targets without a sheet: a total of 10 hits them, 9 doesn't.
 */
const USUAL_AC = 10;

/** As the sheet of its target takes it. */
function takenBy(
  campaign: Campaign,
  target: Token,
  amount: number,
  type: SheetAttack["damageType"],
) {
  const sheet = characterOf(campaign, target)?.sheet;
  const has = (list?: readonly string[]) => list?.includes(type);
  // Struck against 0 hit points, since only `taken` matters here. The later call in hurt passes no
  // such traits, so they count once.
  return applyDamage(0, 0, amount, {
    immune: has(sheet?.immune),
    resist: has(sheet?.resist),
    vulnerable: has(sheet?.vulnerable),
  }).taken;
}

/** Rolls to hit, and for damage. That waits for the game master where the campaign has it so. */
export function rollAttack(
  world: World,
  me: Person,
  { attackerTokenId, targetTokenId, attack, advantage, visibility }: RolledAttack,
) {
  const [campaign, scene, attacker] = findOwnToken(world, me, attackerTokenId);
  const [, there, target] = findToken(world, me, targetTokenId);
  if (there !== scene) throw notFound("They aren't on the same map.");
  const { name, kind, toHit, damage, damageType } = attack;
  const character = characterOf(campaign, attacker);
  // Others may strike with its token, but roll as themselves.
  const isMine = runs(campaign, me) || character?.ownerId === me.id;
  // Only throws the dice. showRoll follows separately, so that the order in which people see them
  // can still be chosen.
  const throwFor = (what: string, dice: string) =>
    throwRoll(world, me, campaign, dice, {
      label: `${name}: ${what}`,
      characterId: isMine ? character?.id : undefined,
      visibility,
    });

  // With "adv", "1d20+5" becomes "2d20kh1+5": the higher of two dice, and the same bonus.
  const aimed = throwFor("to hit", advantage ? toHit.replace(/^1d20/, D20[advantage]) : toHit);
  const { natural } = aimed.result;
  const crit = natural === 20;
  // A natural 20 hits and a natural 1 misses whatever the total is. Otherwise meeting the armor
  // class is enough: against 15, a total of 15 hits.
  const isHit =
    crit || (natural !== 1 && aimed.total >= (characterOf(campaign, target)?.sheet.ac ?? USUAL_AC));
  const struck = { attacker, target, kind, crit, miss: !isHit };
  if (!isHit) {
    showRoll(world, campaign, aimed);
    tellOfHit(world, campaign, scene, { ...struck, amount: 0 });
    return { hit: false, crit, pending: null, applied: null };
  }

  const hurts = throwFor("damage", crit ? critDice(damage) : damage);
  // The last of them stays in everybody's sight: a natural 20 is worth more than what it does.
  for (const rolled of crit ? [hurts, aimed] : [aimed, hurts]) showRoll(world, campaign, rolled);
  // Reduced before the campaign's setting is looked at, so the game master is asked about the same
  // amount that would have landed at once.
  const amount = takenBy(campaign, target, hurts.total, damageType);
  if (!campaign.settings.gmApprovesDamage) {
    land(world, campaign, scene, { ...struck, amount });
    return { hit: true, crit, pending: null, applied: { amount } };
  }
  const tokens = { attackerTokenId: attacker.id, targetTokenId: target.id };
  const pending = putBeforeGm(world, campaign, { amount, damageType, crit, ...tokens });
  tellOfHit(world, campaign, scene, { ...struck, amount: null });
  // Whoever doesn't run the campaign learns that it hit, but gets neither the pending entry nor an
  // amount.
  return { hit: true, crit, pending: runs(campaign, me) ? pending : null, applied: null };
}
