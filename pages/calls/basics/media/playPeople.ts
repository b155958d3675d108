// What one hears of the others in a room.
import {
  type RemoteParticipant,
  type RemoteTrack,
  type Room,
  RoomEvent,
  Track,
} from "livekit-client";
import { effectiveVolume, useCallAudio } from "../callAudio";
import { reportCall } from "../reports";

const PRESSES = ["pointerup", "touchend", "click", "keydown"];
const LOOK_EVERY_MS = 5000;

/** Why a voice that arrives is not heard, if it is not. */
function silenceOf(room: Room, participant: RemoteParticipant): string | undefined {
  const { track, isMuted } = participant.getTrackPublication(Track.Source.Microphone) ?? {};
  if (!track || isMuted || track.mediaStreamTrack.readyState !== "live") return;
  if (!room.canPlaybackAudio) return "sound blocked";
  const players = track.attachedElements;
  if (players.length === 0) return "no player";
  if (players.every(({ paused }) => paused)) return "player paused";
}

function watchForSilence(room: Room, life: AbortSignal, block: () => void): void {
  let failures = 0;
  let reported = false;

  const timer = setInterval(() => {
    const people = [...room.remoteParticipants.values()];
    const reasons = new Set(people.flatMap((each) => silenceOf(room, each) ?? []));
    failures = reasons.size > 0 ? failures + 1 : 0;
    if (failures < 2) return;
    block();
    if (!reported) reportCall(`voice arriving but not playing (${[...reasons].join(", ")})`);
    reported = true;
  }, LOOK_EVERY_MS);
  life.addEventListener("abort", () => clearInterval(timer));
}

/** `tell` hears whether the browser plays no sound until somebody presses something. */
export function playPeople(room: Room, life: AbortSignal, tell: (isBlocked: boolean) => void) {
  const players = document.createElement("div");
  players.hidden = true;
  document.body.append(players);

  function setVolume(participant: RemoteParticipant): void {
    const volume = effectiveVolume(participant.identity);
    participant.setVolume(volume);
    participant.setVolume(volume, Track.Source.ScreenShareAudio);
  }
  const setVolumes = () => room.remoteParticipants.forEach(setVolume);

  room.on(RoomEvent.ParticipantConnected, setVolume);
  room.on(RoomEvent.TrackSubscribed, (track: RemoteTrack, _publication, participant) => {
    if (track.kind !== Track.Kind.Audio) return;
    players.append(track.attach());
    setVolume(participant);
  });
  room.on(RoomEvent.TrackUnsubscribed, (track: RemoteTrack) => {
    for (const player of track.detach()) player.remove();
  });
  const stopFollowing = useCallAudio.subscribe(setVolumes);

  /** A browser lets a page make its first sound only while somebody presses something. */
  let awaitsPress: AbortController | undefined;
  function note(isBlocked: boolean): void {
    if (life.aborted) return;
    tell(isBlocked);
    if (isBlocked === Boolean(awaitsPress)) return;
    awaitsPress?.abort();
    awaitsPress = isBlocked ? new AbortController() : undefined;
    const how = { capture: true, passive: true, signal: awaitsPress?.signal };
    if (isBlocked) for (const type of PRESSES) document.addEventListener(type, turnOnSound, how);
  }
  const look = () => note(!room.canPlaybackAudio);
  const turnOnSound = () => void room.startAudio().then(look, () => note(true));
  room.on(RoomEvent.AudioPlaybackStatusChanged, look);
  watchForSilence(room, life, () => note(true));

  life.addEventListener("abort", () => {
    stopFollowing();
    players.remove();
    awaitsPress?.abort();
  });
  return { look, turnOnSound };
}
