import { ABILITIES, DAMAGE_TYPES } from "../../../../pages/tabletop/rules/vocabulary";
import { flag, id, listOf, oneOf, optional, recordOf, text, wholeNumber } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { rollAttack } from "../../world/tabletop/fight/attacks";
import { rollDeathSave } from "../../world/tabletop/fight/deathSaves";
import { damageToken, healToken } from "../../world/tabletop/fight/health";
import { applyPending, skipDamage } from "../../world/tabletop/fight/pendingDamage";
import { castSaveSpell } from "../../world/tabletop/fight/saveSpell";

const amount = wholeNumber(0, 9999);
const dice = text(200);

const attack = recordOf({
  name: text(100),
  toHit: dice,
  damage: dice,
  damageType: oneOf(...DAMAGE_TYPES),
  kind: oneOf("melee", "ranged", "spell"),
});

/** Attacks, the damage that waits for the game master, and death saves. */
export const attackRoutes: Route[] = [
  form(
    "POST /campfire/campaigns/:id/attack",
    {
      attackerTokenId: id,
      targetTokenId: id,
      attack,
      advantage: optional(oneOf("adv", "dis")),
      visibility: optional(oneOf("gm")),
    },
    ({ world, me, body }) => rollAttack(world, me, body),
  ),
  form(
    "POST /campfire/campaigns/:id/save-spell",
    {
      casterTokenId: id,
      targetTokenIds: listOf(id, 20),
      dc: wholeNumber(0, 99),
      ability: oneOf(...ABILITIES),
      damage: dice,
      half: flag,
      name: text(100),
    },
    ({ world, me, body }) => castSaveSpell(world, me, body),
  ),
  form(
    "POST /campfire/pending/:id/apply",
    { amount: optional(amount) },
    ({ world, me, params, body }) => applyPending(world, me, params.id, body.amount),
  ),
  api("POST /campfire/pending/:id/skip", ({ world, me, params }) =>
    skipDamage(world, me, params.id),
  ),
  form("POST /campfire/tokens/:id/damage", { amount }, ({ world, me, params, body }) =>
    damageToken(world, me, params.id, body.amount),
  ),
  form("POST /campfire/tokens/:id/heal", { amount }, ({ world, me, params, body }) =>
    healToken(world, me, params.id, body.amount),
  ),
  api("POST /campfire/characters/:id/death-save", ({ world, me, params }) =>
    rollDeathSave(world, me, params.id),
  ),
];
