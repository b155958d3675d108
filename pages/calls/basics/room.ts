// The media room of a call. Only this file and `media/` load the media service's client: it is large, and
// so they load when a call begins.
import { DisconnectReason, Room, RoomEvent } from "livekit-client";
import type { MediaJoin } from "../../../bridge/records/Call";
import { audioCapture, getCallPrefs } from "../../foundation/devices/callPrefs";
import { isTouch, isWeb } from "../../foundation/platform";
import { partnerIsBack, partnerLeft } from "./away";
import { cameraOptions } from "./media/cameraOptions";
import { followDeviceChoices } from "./media/deviceChoices";
import { createDevices } from "./media/devices";
import { playPeople } from "./media/playPeople";
import { followPushToTalk } from "./media/pushToTalk";
import type { Devices, Drop, RoomWishes } from "./records";
import { memberState, phaseOf } from "./rules";
import { changeCurrent, countTick, useCalls } from "./store";

/** After these, something reads differently in the room. */
const CHANGES = [
  RoomEvent.ConnectionStateChanged,
  RoomEvent.ParticipantConnected,
  RoomEvent.ParticipantDisconnected,
  RoomEvent.TrackSubscribed,
  RoomEvent.TrackUnsubscribed,
  RoomEvent.TrackPublished,
  RoomEvent.TrackUnpublished,
  RoomEvent.LocalTrackPublished,
  RoomEvent.LocalTrackUnpublished,
  RoomEvent.TrackMuted,
  RoomEvent.TrackUnmuted,
  RoomEvent.ActiveSpeakersChanged,
] as const;

const ENDS = new Map<DisconnectReason | undefined, Drop["how"]>([
  [DisconnectReason.DUPLICATE_IDENTITY, "moved"],
  [DisconnectReason.PARTICIPANT_REMOVED, "ended"],
  [DisconnectReason.ROOM_DELETED, "ended"],
  [DisconnectReason.ROOM_CLOSED, "ended"],
]);

const nameOf = (reason?: DisconnectReason) =>
  reason === undefined ? "no reason" : (DisconnectReason[reason] ?? String(reason));

function makeRoom(): Room {
  const { speakerId } = getCallPrefs();
  return new Room({
    adaptiveStream: true,
    dynacast: true,
    audioCaptureDefaults: audioCapture(),
    videoCaptureDefaults: cameraOptions(),
    ...(speakerId && { audioOutput: { deviceId: speakerId } }),
    ...(isWeb && isTouch && { publishDefaults: { simulcast: false } }),
  });
}

/** Aborted when the room is no longer that of the current call. */
function lifeOf(room: Room): AbortSignal {
  const life = new AbortController();
  const stop = useCalls.subscribe((calls) => {
    if (calls.room === room) return;
    stop();
    life.abort();
  });
  return life.signal;
}

function followPhase(room: Room): void {
  room.on(RoomEvent.Reconnecting, () => changeCurrent({ phase: "reconnecting" }));
  room.on(RoomEvent.Reconnected, () => {
    const call = useCalls.getState().current?.call;
    if (call) changeCurrent({ phase: phaseOf(call) });
  });
  room.on(RoomEvent.ParticipantConnected, partnerIsBack);
  room.on(RoomEvent.ParticipantDisconnected, partnerLeft);
}

/** Nobody tells of a partner who came or went while I was out of the room. */
function lookForPartner(room: Room, returns = false): void {
  const { call, chat } = useCalls.getState().current ?? {};
  const partner = chat?.kind === "dm" && chat.people[0];
  if (!partner || !call) return;
  if (room.remoteParticipants.has(partner.id)) partnerIsBack();
  else if (returns && memberState(call, partner.id) === "joined") partnerLeft();
}

type Media = ReturnType<typeof createDevices> & ReturnType<typeof playPeople>;

let media: Media | undefined;

export const toggle = (device: keyof Devices) => media?.toggle(device);
export const turnOnSound = () => media?.turnOnSound();

/**
 * Joins the room, which takes the place of an earlier one, and settles once the devices are on, as far
 * as they work. Fails when it can't connect, be it that nobody waits for it any more.
 */
export async function connectRoom(
  { url, token }: MediaJoin,
  { microphone, camera, returns }: RoomWishes,
  onDropped: (drop: Drop) => void,
): Promise<void> {
  const room = makeRoom();
  useCalls.setState({ room, soundBlocked: false });
  const life = lifeOf(room);
  // With push-to-talk it waits for the key, and never sends a moment of the room.
  const isOpen = microphone && getCallPrefs().inputMode === "open";
  const devices = createDevices(room, life, { microphone: isOpen, camera });
  const sound = playPeople(room, life);
  media = { ...devices, ...sound };
  followPhase(room);
  for (const change of CHANGES) room.on(change, countTick);
  let connected = false;
  room.on(RoomEvent.Disconnected, (reason) => {
    // A room that could not connect says so too.
    if (life.aborted || !connected) return;
    const how = ENDS.get(reason) ?? "lost";
    onDropped({ how, reason: nameOf(reason), devices: devices.wanted() });
  });
  life.addEventListener("abort", () => void room.disconnect());
  followDeviceChoices(room, life);
  followPushToTalk(devices, life);

  if (isWeb) devices.prepareMicrophone();
  await room.connect(url, token);
  connected = true;
  if (life.aborted) return;
  lookForPartner(room, returns);
  sound.look();
  if (isWeb) sound.turnOnSound();
  await devices.start();
}
