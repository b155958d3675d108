// What goes on in voice nebulas and on stages beside the calls themselves.
import { randomUUID } from "node:crypto";
import type { Stage } from "../../../../bridge/records/constellations/Stage";
import type { DiscordVoiceRoom } from "../../../../bridge/records/constellations/Voice";
import { activeCallIn, type KeptCall, tellVoice } from "../calls/call";
import { leaveCall } from "../calls/calls";
import type { Person } from "../people";
import { conflict, invalid } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import type { Constellation, KeptNebula } from "./constellation";
import { checkCan } from "./rights";

type Marks = Pick<NonNullable<ReturnType<KeptCall["parts"]["get"]>>, "isSharing" | "isMuted">;

export function leaveVoice(world: World, { id }: KeptNebula, person: Person): void {
  const call = activeCallIn(world, id);
  if (call) leaveCall(world, person, call);
}

function mark(world: World, { id }: KeptNebula, person: Person, marks: Marks): void {
  const call = activeCallIn(world, id);
  const part = call?.parts.get(person);
  if (!part || call?.place.kind !== "voice") throw conflict("They aren't in there.");
  Object.assign(part, marks);
  tellVoice(world, call.place.constellation, call.place.nebula);
}

/** Shows or ends a screen, as their app tells of it. */
export const shareInVoice = (world: World, me: Person, nebula: KeptNebula, isSharing = true) =>
  mark(world, nebula, me, { isSharing });

/** As a moderator does. */
export const muteInVoice = (world: World, nebula: KeptNebula, person: Person, isMuted = true) =>
  mark(world, nebula, person, { isMuted });

export function setDiscordRoom(
  world: World,
  constellation: Constellation,
  nebula: KeptNebula,
  room: DiscordVoiceRoom | null,
): void {
  nebula.discord = room ?? undefined;
  tellVoice(world, constellation, nebula);
}

function setStage(
  world: World,
  { id: constellationId }: Constellation,
  nebula: KeptNebula,
  stage: Stage | null,
): void {
  nebula.stage = stage;
  const news = { constellationId, nebulaId: nebula.id, stage };
  pushToAll(world, nebula.chat.seats.keys(), "stage:updated", news);
}

/** Who starts it hosts it. Everybody else listens, and nobody raises a hand. */
export function startStage(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  { topic = "", listenerChat = false } = {},
): void {
  checkCan(constellation, me, "manageStages");
  if (nebula.kind !== "stage") throw invalid("That isn't a stage.");
  setStage(world, constellation, nebula, {
    id: randomUUID(),
    nebulaId: nebula.id,
    topic,
    startedBy: me.id,
    startedAt: world.clock.stamp(),
    handsOn: false,
    listenerChat,
    speakerLimit: 25,
    speakers: [{ userId: me.id, host: true, invited: false }],
    listenerCount: 0,
    listeners: [],
    handCount: 0,
  });
}

export const endStage = (world: World, constellation: Constellation, nebula: KeptNebula) =>
  setStage(world, constellation, nebula, null);
