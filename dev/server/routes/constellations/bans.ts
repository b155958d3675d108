/*
 * Routes to ban somebody, to appeal, and to decide appeals. Banning and handling appeals go
 * through onConstellation; appealing itself passes the bare id from the path, and a person's own
 * bans are asked for without any constellation. The list of appeals takes a status of "all" at its
 * word and treats everything else, a missing one included, as "open".
 */
import { APPEAL_RULES, BAN_WINDOWS } from "../../../../bridge/records/constellations/NightWatch";
import { nullable, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  appeal,
  appealsFor,
  bansOf,
  decideAppeal,
} from "../../world/constellations/nightWatch/appeals";
import { ban } from "../../world/constellations/nightWatch/bans";
import { personById } from "../../world/people";
import { asItIs, onConstellation } from "./constellation";

const REASON_MAX = 200;
const APPEAL_MAX = 1000;
/**
 * A reply can be null but has to be sent, unlike a ban's reason, which may be left out.
 */
const REPLY_MAX = 500;

/** Who may not come back, and their appeals. */
export const bans: Route[] = [
  form(
    "POST /constellations/:id/members/:userId/ban",
    {
      reason: optional(text(REASON_MAX)),
      appeals: oneOf(...APPEAL_RULES),
      deleteWindow: oneOf(...BAN_WINDOWS),
    },
    (call) => {
      // Looked up among all people, not with memberIn, so this step doesn't depend on membership.
      const person = personById(call.world, call.params.userId);
      ban(...onConstellation(call), person, call.body);
      return asItIs(call);
    },
  ),
  api("GET /constellations/bans/mine", ({ world, me }) => ({ bans: bansOf(world, me) })),
  form("POST /constellations/:id/appeal", { body: text(APPEAL_MAX) }, (call) =>
    appeal(call.world, call.me, call.params.id, call.body.body),
  ),
  api("GET /constellations/:id/appeals", (call) => ({
    appeals: appealsFor(
      ...onConstellation(call),
      call.query.get("status") === "all" ? "all" : "open",
    ),
  })),
  form(
    "POST /constellations/:id/appeals/:appealId",
    { decision: oneOf("accept", "deny"), reply: nullable(text(REPLY_MAX)) },
    ({ body: { decision, reply }, ...call }) =>
      decideAppeal(...onConstellation(call), call.params.appealId, decision, reply),
  ),
];
