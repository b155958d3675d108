/*
 * Asks friends into a constellation and manages the links that let people in. Links leave through
 * linkOf, whether freshly made or listed, so both have the same shape.
 */
import { LINK_LIFETIMES, LINK_USES_MAX } from "../../../../pages/constellations/basics/choices";
import { id, listOf, nullable, number, oneOf } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  addLink,
  inviteFriends,
  linkOf,
  linksTo,
  revokeLink,
} from "../../world/constellations/joining";
import { onConstellation } from "./constellation";

/** Who is asked to come, and links that let people in. */
export const invites: Route[] = [
  form("POST /constellations/:id/invites", { userIds: listOf(id) }, (call) => ({
    invited: inviteFriends(...onConstellation(call), call.body.userIds),
  })),
  api("GET /constellations/:id/links", (call) => ({
    links: linksTo(...onConstellation(call)).map((link) => linkOf(link, call.me)),
  })),
  form(
    "POST /constellations/:id/links",
    {
      lifetime: oneOf(...LINK_LIFETIMES.map((each) => each.id)),
      maxUses: nullable(number(1, LINK_USES_MAX)),
    },
    (call) => {
      const { lifetime, maxUses } = call.body;
      // The form accepts only ids from this same list, so the search finds its entry; the "?." is
      // there for the type.
      const ms = LINK_LIFETIMES.find((each) => each.id === lifetime)?.ms;
      // A lifetime without milliseconds gives null, a link with no end date. Otherwise the world's
      // own clock sets the date, that many milliseconds on.
      const expiresAt = ms ? call.world.clock.stamp(ms) : null;
      const link = addLink(...onConstellation(call), { maxUses, expiresAt });
      return { link: linkOf(link, call.me) };
    },
  ),
  api("DELETE /constellations/:id/links/:linkId", (call) =>
    revokeLink(...onConstellation(call), call.params.linkId),
  ),
];
