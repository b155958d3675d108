/*
 * Runs the live stage of a nebula: starting, joining, pinging, raising hands, moving people and
 * ending. Starting and joining share `entering`, which puts the person on the stage and answers
 * with a pass for the media. After that the app pings, and is told whether the stage is live. The
 * ping hands over just the nebula, without going through `stageIn`.
 */
import { flag, id, number, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import { mediaOf } from "../../world/calls/room";
import {
  changeStage,
  endStage,
  hearFrom,
  inviteToSpeak,
  joinStage,
  type KeptStage,
  leaveStage,
  moveToAudience,
  passFor,
  raiseHand,
  stageIn,
  standingOf,
  startStage,
} from "../../world/constellations/stages";
import { personById } from "../../world/people";
import { onConstellation } from "./constellation";
import { nebulaIn } from "./nebulas";

type Asked = Pick<Call, "world" | "me"> & { params: { id: string; nebulaId: string } };

/**
 * The leading arguments that the stage functions share. Without `as const` this would be an array
 * of mixed types, which TypeScript would not let spread into fixed parameters.
 */
const onStage = (call: Asked) => [call.world, call.me, stageIn(nebulaIn(call))] as const;
/**
 * Looks the stage up anew, so after a change it gives the person's new standing.
 */
const asItIs = (call: Asked) => ({ me: standingOf(stageIn(nebulaIn(call)), call.me) });

const as = oneOf("speaker", "listener");

/** `enter` puts them on the stage. From then on their app has to tell that they are there. */
async function entering(
  { world, me }: Asked,
  role: "speaker" | "listener",
  enter: () => KeptStage,
) {
  // Awaited before `enter`, so a failure here leaves nobody on a stage without a pass. Nothing is
  // awaited between `enter` and `hearFrom` either, so no other request can come between them.
  // `hearFrom` is the call the ping route makes, here counted as the first sign of life.
  const media = await mediaOf(world);
  const stage = enter();
  hearFrom(world, me, stage);
  return passFor(media, me, stage, role);
}

/** The stage of a nebula, from those who start it to those who listen. */
export const stages: Route[] = [
  api("GET /constellations/:id/nebulas/:nebulaId/stage", asItIs),
  form("POST /constellations/:id/nebulas/:nebulaId/stage", { topic: text(80) }, (call) =>
    entering(call, "speaker", () =>
      startStage(...onConstellation(call), nebulaIn(call), call.body),
    ),
  ),
  form(
    "PATCH /constellations/:id/nebulas/:nebulaId/stage",
    {
      handsOn: optional(flag),
      listenerChat: optional(flag),
      speakerLimit: optional(number(1, 50)),
    },
    (call) => changeStage(...onStage(call), call.body),
  ),
  api("DELETE /constellations/:id/nebulas/:nebulaId/stage", (call) => endStage(...onStage(call))),
  form("POST /constellations/:id/nebulas/:nebulaId/stage/join", { as }, (call) =>
    entering(call, call.body.as, () => joinStage(...onStage(call), call.body.as)),
  ),
  form("POST /constellations/:id/nebulas/:nebulaId/stage/ping", { as }, (call) => ({
    live: hearFrom(call.world, call.me, { nebula: nebulaIn(call) }),
  })),
  api("POST /constellations/:id/nebulas/:nebulaId/stage/leave", (call) =>
    leaveStage(...onStage(call)),
  ),
  form("POST /constellations/:id/nebulas/:nebulaId/stage/hand", { up: flag }, (call) => {
    raiseHand(...onStage(call), call.body.up);
    return asItIs(call);
  }),
  form(
    "POST /constellations/:id/nebulas/:nebulaId/stage/invite",
    { userId: id, invited: flag },
    (call) => {
      // One route both invites and takes an invitation back, by `invited`. The person is looked up
      // before `inviteToSpeak` runs.
      const { userId, invited } = call.body;
      inviteToSpeak(...onStage(call), personById(call.world, userId), invited);
    },
  ),
  form("POST /constellations/:id/nebulas/:nebulaId/stage/audience", { userId: id }, (call) =>
    moveToAudience(...onStage(call), personById(call.world, call.body.userId)),
  ),
];
