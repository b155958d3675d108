/*
 * Routes for a constellation as a whole and for a person's place in it, with the helpers its
 * neighbours in this folder use. constellationIn finds the one named in the path for whoever asks,
 * and onConstellation puts it behind world and me, ready to spread. After a change a handler
 * either answers with asItIs, which looks the constellation up again, or answers nothing and calls
 * tellElsewhere.
 */
import { NOTIFY_LEVELS } from "../../../../bridge/records/constellations/Nebula";
import { flag, id, listOf, nullable, oneOf, optional } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import { markRead } from "../../world/chats/reading";
import {
  type Constellation,
  constellationFor,
  ownNewsIn,
} from "../../world/constellations/constellation";
import { dropMember } from "../../world/constellations/members";
import { setNotify } from "../../world/constellations/notify";
import { pinToSidebar } from "../../world/constellations/ownOrder";
import { detailFor } from "../../world/constellations/views";
import { endWelcome, pickRoles } from "../../world/constellations/welcome";
import { forbidden } from "../../world/refusal";
import { pushElsewhere } from "../../world/sessions";

export const constellationIn = ({
  world,
  me,
  params,
}: Pick<Call, "world" | "me"> & { params: { id: string } }) =>
  constellationFor(world, me, params.id);

/**
 * Taken from constellationIn, so whatever that needs of a call, the helpers built on it ask for
 * too.
 */
type Asked = Parameters<typeof constellationIn>[0];

/** What most that is done there takes first. */
export const onConstellation = (call: Asked) =>
  [call.world, call.me, constellationIn(call)] as const;

/** The constellation, as it has become. */
export const asItIs = (call: Asked) => ({
  constellation: detailFor(call.world, call.me, constellationIn(call)),
});

/** The app that asks knows of it already; the person's others load it again. */
export function tellElsewhere(
  { world, session }: Pick<Call, "world" | "session">,
  constellation: Constellation,
): void {
  // Each piece of news is a list of arguments, spread in behind the session that asked.
  for (const news of ownNewsIn(constellation)) pushElsewhere(world, session, ...news);
}

/**
 * Makes the handler for both sidebar routes, which differ in this one value.
 */
function pinning(isPinned: boolean) {
  return (call: Asked & Pick<Call, "session">) => {
    const constellation = constellationIn(call);
    pinToSidebar(call.world, call.me, constellation, isPinned);
    tellElsewhere(call, constellation);
  };
}

/**
 * Leaving mute out and sending null are two different requests, and both pass.
 */
const NOTIFY = {
  level: optional(oneOf(...NOTIFY_LEVELS)),
  mute: optional(nullable(oneOf("1h", "8h", "24h", "forever"))),
  ignoreEveryone: optional(flag),
  ignoreRoles: optional(flag),
  followAlerts: optional(flag),
};

/** A constellation as a whole, and being in it. */
export const constellation: Route[] = [
  api("GET /constellations/:id", asItIs),
  api("POST /constellations/:id/leave", (call) => {
    // Looked up before leaving and kept, so telling the person's other apps needs no second lookup
    // by somebody who is no longer a member.
    const left = constellationIn(call);
    // Checked before anything changes: an owner who is refused is still a member.
    if (left.owner === call.me) throw forbidden("Hand it over to somebody else first.");
    dropMember(call.world, left, call.me);
    tellElsewhere(call, left);
  }),
  api("POST /constellations/:id/read", (call) => {
    const read = constellationIn(call);
    for (const { chat } of read.nebulas) {
      // Nebulas whose chat has no seat for this person are skipped.
      if (chat.seats.has(call.me)) markRead(call.world, call.me, chat);
    }
    // Told once after the loop, not once for each nebula.
    tellElsewhere(call, read);
  }),
  api("PUT /constellations/:id/sidebar-pin", pinning(true)),
  api("DELETE /constellations/:id/sidebar-pin", pinning(false)),
  form("PUT /constellations/:id/notify", NOTIFY, (call) => {
    const constellation = constellationIn(call);
    setNotify(call.world, call.me, constellation, call.body);
    tellElsewhere(call, constellation);
  }),
  form("POST /constellations/:id/welcome", { agreed: flag, roleIds: listOf(id) }, (call) => {
    // The welcome ends before asItIs runs, so the answer shows the constellation with that done.
    endWelcome(...onConstellation(call), call.body);
    return asItIs(call);
  }),
  form("PUT /constellations/:id/me/roles", { roleIds: listOf(id) }, (call) => {
    pickRoles(...onConstellation(call), call.body.roleIds);
    return asItIs(call);
  }),
];
