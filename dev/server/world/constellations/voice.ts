// What goes on in voice nebulas beside the calls themselves.
import type { DiscordVoiceRoom } from "../../../../bridge/records/constellations/Voice";
import { activeCallIn, type KeptCall, tellVoice } from "../calls/call";
import { leaveCall } from "../calls/calls";
import type { Person } from "../people";
import { conflict } from "../refusal";
import type { World } from "../world";
import type { Constellation, KeptNebula } from "./constellation";

/**
 * Taken from the type of a call's parts, so the marks can't drift from what a call really keeps.
 */
type Marks = Pick<NonNullable<ReturnType<KeptCall["parts"]["get"]>>, "isSharing" | "isMuted">;

/**
 * Does nothing when the nebula has no active call.
 */
export function leaveVoice(world: World, { id }: KeptNebula, person: Person): void {
  const call = activeCallIn(world, id);
  if (call) leaveCall(world, person, call);
}

/**
 * Sets a mark on somebody's part in the call, for both sharing and muting. It refuses when there
 * is no call, when the person isn't in it, or when the call's place isn't a voice nebula; that
 * last test also lets TypeScript read the constellation and nebula of the place below.
 */
function mark(world: World, { id }: KeptNebula, person: Person, marks: Marks): void {
  const call = activeCallIn(world, id);
  const part = call?.parts.get(person);
  if (!part || call?.place.kind !== "voice") throw conflict("They aren't in there.");
  Object.assign(part, marks);
  tellVoice(world, call.place.constellation, call.place.nebula);
  // Only switching a mute on reaches the media side. It isn't waited for and a failure is
  // swallowed, so the mark stands either way.
  if (marks.isMuted) world.media?.then((media) => media.mute(call.id, person.id)).catch(() => {});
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
  // A null room clears the link, and voiceIn then lists the nebula only while it has a call.
  nebula.discord = room ?? undefined;
  tellVoice(world, constellation, nebula);
}
