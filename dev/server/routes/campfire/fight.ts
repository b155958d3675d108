import { flag, id, listOf, nullable, oneOf, optional, wholeNumber } from "../../http/fields";
import type { Route } from "../../http/route";
import { form } from "../../http/signedIn";
import { FIGHT_OPS, stepFight } from "../../world/tabletop/fight/steps";
import { onCampaign } from "../lookUp";

/** The order of turns, and what whoever has the turn does with it. */
export const fightRoutes: Route[] = [
  form(
    "POST /campfire/campaigns/:id/combat",
    {
      op: oneOf(...FIGHT_OPS),
      tokenIds: optional(listOf(id)),
      tokenId: optional(id),
      init: optional(nullable(wholeNumber(-1000, 1000))),
      hidden: optional(flag),
      rest: optional(flag),
      cost: optional(wholeNumber(1, 20)),
    },
    (call) => ({ combat: stepFight(...onCampaign(call), call.body) }),
  ),
];
