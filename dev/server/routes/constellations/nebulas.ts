/*
 * Turns requests about a constellation's rooms into calls on the world, from their layout and pins
 * to notices and voice. A handler finds the constellation from the path, then the nebula inside it
 * for the person who asks, and hands both on. Pin and notice changes are followed by word to the
 * person's other sessions, so the change has to come first. Joining voice is passed to `entering`
 * as a function, so the join runs when `entering` calls it.
 */
import { NOTIFY_LEVELS } from "../../../../bridge/records/constellations/Nebula";
import { flag, id, listOf, nullable, oneOf, recordOf } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import { activeCallIn } from "../../world/calls/call";
import { joinVoice } from "../../world/calls/calls";
import { membershipOf } from "../../world/constellations/constellation";
import { arrange } from "../../world/constellations/layout";
import { nebulaFor, pinNebula } from "../../world/constellations/nebulas";
import { pinsFor } from "../../world/constellations/views";
import { shareInVoice } from "../../world/constellations/voice";
import { orNotFound } from "../../world/refusal";
import { pushElsewhere } from "../../world/sessions";
import { entering } from "../calls";
import { asItIs, constellationIn, onConstellation, tellElsewhere } from "./constellation";

type Asked = Pick<Call, "world" | "me" | "session"> & { params: { id: string; nebulaId: string } };

/**
 * The stage, thread and voice routes look up their nebula through this too, so a change here
 * reaches them as well. It asks for no session, which lets callers with a narrower call type use
 * it.
 */
export const nebulaIn = (call: Pick<Asked, "world" | "me" | "params">) =>
  nebulaFor(constellationIn(call), call.me, call.params.nebulaId);

function pinning(isPinned: boolean) {
  return (call: Asked) => {
    // The pins in the answer are read after this, so they already hold the change.
    pinNebula(call.me, constellationIn(call), nebulaIn(call), isPinned);
    pushElsewhere(call.world, call.session, "constellations:changed");
    return { pins: pinsFor(call.world, call.me) };
  };
}

/** The rooms of a constellation. What is said in them goes by the routes of other chats. */
export const nebulas: Route[] = [
  form(
    "PUT /constellations/:id/layout",
    { categories: listOf(id), nebulas: listOf(recordOf({ id, categoryId: nullable(id) })) },
    (call) => {
      arrange(...onConstellation(call), call.body);
      return asItIs(call);
    },
  ),
  api("PUT /constellations/:id/nebulas/:nebulaId/pin", pinning(true)),
  api("DELETE /constellations/:id/nebulas/:nebulaId/pin", pinning(false)),
  form(
    "PUT /constellations/:id/nebulas/:nebulaId/notify",
    { level: nullable(oneOf(...NOTIFY_LEVELS)) },
    (call) => {
      const { id: nebulaId } = nebulaIn(call);
      const constellation = constellationIn(call);
      const { levels } = membershipOf(constellation, call.me);
      // Null takes the entry out instead of being stored, so a nebula without a level of its own
      // has no key in the map.
      if (call.body.level) levels.set(nebulaId, call.body.level);
      else levels.delete(nebulaId);
      tellElsewhere(call, constellation);
    },
  ),
  api("POST /constellations/:id/nebulas/:nebulaId/voice", (call) =>
    entering(call, () => joinVoice(...onConstellation(call), nebulaIn(call))),
  ),
  form("POST /constellations/:id/voice/sharing", { callId: id, sharing: flag }, (call) => {
    const { world, me, body } = call;
    const { nebulas } = constellationIn(call);
    // The body names a call and not a room, so the rooms of this constellation are searched for
    // the one whose active call has that id. A room without a call gives undefined and doesn't
    // match. A call that has ended, or that runs in another constellation, leaves `nebula`
    // undefined, and `orNotFound` refuses it.
    const nebula = nebulas.find(({ id }) => activeCallIn(world, id)?.id === body.callId);
    shareInVoice(world, me, orNotFound(nebula), body.sharing);
  }),
];
