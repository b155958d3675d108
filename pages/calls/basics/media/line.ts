// What the call tells of its line, and of the partner's.
import { type Room, RoomEvent } from "livekit-client";
import { endAway, startAway } from "../away";
import { memberState, phaseOf } from "../rules";
import { changeCurrent, useCalls } from "../store";

/** Nobody tells of a partner who came or went while I was out of the room. */
export function lookForPartner(room: Room): void {
  const { call, chat } = useCalls.getState().current ?? {};
  const partner = chat?.people[0];
  if (!partner || !call) return;
  const isMissing = !room.remoteParticipants.has(partner.id);
  if (isMissing && memberState(call, partner.id) === "joined") startAway();
  else endAway();
}

export function followLine(room: Room, life: AbortSignal): void {
  const whileOn = (act: () => void) => () => {
    if (!life.aborted) act();
  };
  const drop = () => {
    changeCurrent({ phase: "reconnecting" });
    endAway();
  };
  const comeBack = () => {
    const call = useCalls.getState().current?.call;
    if (call) changeCurrent({ phase: phaseOf(call) });
    lookForPartner(room);
  };
  // The client tries this first, for most of a minute if nobody answers. Nothing else tells of it.
  room.on(RoomEvent.SignalReconnecting, whileOn(drop));
  room.on(RoomEvent.Reconnecting, whileOn(drop));
  room.on(RoomEvent.Reconnected, whileOn(comeBack));
  // After a reconnect it may be told of somebody who has gone again since.
  room.on(
    RoomEvent.ParticipantConnected,
    whileOn(() => lookForPartner(room)),
  );
  room.on(RoomEvent.ParticipantDisconnected, whileOn(startAway));
}
