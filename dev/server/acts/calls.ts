// Calls, for people without a window. Who joins one this way is in it without being in its media room;
// `seatInCall` puts them there too.
import { activeCallIn, type KeptCall } from "../world/calls/call";
import { declineCall, joinCall, joinVoice, leaveCall, startCall } from "../world/calls/calls";
import { mediaOf, seatFor } from "../world/calls/room";
import type { Person } from "../world/people";
import { orNotFound } from "../world/refusal";
import type { World } from "../world/world";

export const CALL_ACTS = {
  startCall,
  answerCall: joinCall,
  joinCall,
  declineCall,
  leaveCall,
  joinVoice,

  /** The call that runs in a chat, or in the voice nebula with this id. */
  callIn: (world: World, place: { id: string }): KeptCall =>
    orNotFound(activeCallIn(world, place.id), "No call runs there."),

  /** With microphones that are on, for `media().speak`. */
  async seatInCall(world: World, call: KeptCall, ...people: Person[]): Promise<void> {
    const media = await mediaOf(world);
    for (const person of people) {
      joinCall(world, person, call);
      media.seat(seatFor(person, call.id));
    }
  },

  media: mediaOf,
};
