// What the people of the current call are shown as. Pick one thing at a time, and plain values, so that
// a change in the room redraws one tile: `useCalls((calls) => isSpeaking(calls, id))`.
import type { Participant, VideoTrack } from "livekit-client";
import type { User } from "../../../bridge/records/User";
import { isMe, session } from "../../foundation/answers/session";
import { firstName } from "../../people/basics/names";
import type { CallState } from "../basics/records";
import { memberState, participantOf } from "../basics/rules";
import { useCalls } from "../basics/store";

/** The track of a picture that is on. */
export function videoOf(
  participant: Participant | undefined,
  source: "camera" | "screen_share",
): VideoTrack | undefined {
  const publication = participant?.getTrackPublications().find((each) => each.source === source);
  return publication?.isMuted ? undefined : publication?.videoTrack;
}

/** Stands for the shared screen where people stand by their ids. */
export const SCREEN = "screen";

/** Who shows their screen: of the others, the first in the room's order. */
export const sharerAmongOthers = ({ room }: CallState): string | undefined =>
  [...(room?.remoteParticipants ?? [])].find(([, each]) => videoOf(each, "screen_share"))?.[0];

/** Whose screen the call shows. My own counts only while nobody else shares. */
export function sharerOf(calls: CallState): string | undefined {
  const mine = videoOf(calls.room?.localParticipant, "screen_share") && session()?.user.id;
  return sharerAmongOthers(calls) ?? mine;
}

/** Somebody who is rung and has not joined. */
export function isRung(calls: CallState, id: string): boolean {
  const { call, chat } = calls.current ?? {};
  if (isMe(id) || participantOf(calls, id)) return false;
  if (!call) return true;
  const state = memberState(call, id);
  // In a direct call the partner is rung until somebody answers, unless it is they who call.
  const waiting = chat?.kind !== "group" && call.status === "ringing" && state !== "joined";
  return waiting || state === "ringing";
}

/** People of a group or a nebula who have left the call, or never came, have no tile. */
function hasTile(calls: CallState, id: string): boolean {
  const { call, chat } = calls.current ?? {};
  if (chat?.kind === "dm" || participantOf(calls, id) || isRung(calls, id)) return true;
  return call ? memberState(call, id) === "joined" : false;
}

/** Of the others, in the order of their tiles. Make sure to compare the items: it is a new list. */
export function tileIds(calls: CallState): string[] {
  const people = calls.current?.chat.people ?? [];
  const ids = people.map(({ id }) => id).filter((id) => hasTile(calls, id));
  return ids.toSorted((a, b) => Number(isRung(calls, a)) - Number(isRung(calls, b)));
}

/** The line under the avatar of somebody who is not there yet, or no longer. */
export function statusOf(calls: CallState, id: string): string | null {
  if (isMe(id) || participantOf(calls, id)) return null;
  if (isRung(calls, id)) return "Ringing…";
  return calls.current?.partnerAway ? "Their connection dropped. Waiting for them…" : "Connecting…";
}

/** What a person is called on their tile. */
export function useTileLabel(person: User): string {
  const kind = useCalls(({ current }) => current?.chat.kind ?? "dm");
  if (isMe(person.id)) return "You";
  return kind === "dm" ? person.displayName : firstName(person);
}

/** What the screen that somebody shares is called. */
export function useScreenLabel(sharer: string): string {
  const people = useCalls(({ current }) => current?.chat.people);
  if (isMe(sharer)) return "Your screen";
  const person = people?.find(({ id }) => id === sharer);
  return person ? `${firstName(person)}'s screen` : "Shared screen";
}
