// The room of a stage. It brings the media service's client along, so it loads with the first one.
import { type Participant, RoomEvent } from "livekit-client";
import type { MediaJoin } from "../../../../bridge/records/Call";
import { followDeviceChoices } from "../../../calls/basics/media/deviceChoices";
import { createDevices } from "../../../calls/basics/media/devices";
import { makeRoom } from "../../../calls/basics/media/makeRoom";
import { playPeople } from "../../../calls/basics/media/playPeople";
import { showToast } from "../../../foundation/toast";
import type { Voices } from "./onStage";

/** After these, somebody is heard who was not, or the other way round. */
const CHANGES = [
  RoomEvent.ParticipantConnected,
  RoomEvent.ParticipantDisconnected,
  RoomEvent.TrackPublished,
  RoomEvent.TrackUnpublished,
  RoomEvent.LocalTrackPublished,
  RoomEvent.TrackMuted,
  RoomEvent.TrackUnmuted,
  RoomEvent.ActiveSpeakersChanged,
] as const;

/** Who listens is there as "listen:" and something more. */
const speakersAmong = (people: Iterable<Participant>) =>
  [...people].filter(({ identity }) => identity && !identity.startsWith("listen:"));

const idsOf = (people: Participant[]) => people.map(({ identity }) => identity);

/**
 * Until it has closed, or I have `left`. Gives back what turns my microphone on and off: nobody asks for
 * it before that. Fails where I can't get in, or nobody waits for it any more.
 */
export async function enterStage(
  { url, token }: MediaJoin,
  left: AbortSignal,
  onChange: (voices: Voices) => void,
  onDropped: () => void,
): Promise<(on: boolean) => Promise<unknown>> {
  const room = makeRoom();
  const closed = new AbortController();
  const life = AbortSignal.any([left, closed.signal]);
  room.on(RoomEvent.Disconnected, () => closed.abort());
  life.addEventListener("abort", () => void room.disconnect());

  function look(): void {
    if (life.aborted) return;
    const { localParticipant: me, remoteParticipants, activeSpeakers } = room;
    const speakers = speakersAmong([...remoteParticipants.values(), me]);
    onChange({
      micOn: me.isMicrophoneEnabled,
      speaking: idsOf(speakersAmong(activeSpeakers)),
      muted: idsOf(speakers.filter(({ isMicrophoneEnabled }) => !isMicrophoneEnabled)),
    });
  }
  for (const change of CHANGES) room.on(change, look);

  const nothingOn = { microphone: false, camera: false };
  const devices = createDevices(room, life, nothingOn, {
    switching: () => ({}),
    noteSwitch: look,
    tell: () => showToast("Couldn't start your microphone. Check Settings → Voice & video."),
  });
  followDeviceChoices(room, life, devices);
  const { look: lookForSound } = playPeople(room, life, () => {});

  await room.connect(url, token);
  if (life.aborted) void room.disconnect();
  life.throwIfAborted();
  closed.signal.addEventListener("abort", () => {
    if (!left.aborted) onDropped();
  });
  lookForSound();
  look();
  await devices.start(false);
  return (on) => devices.turn("microphone", on);
}
