// The media room of a call. It brings the media service's client along: see `loadRoom`.
import { DisconnectReason, type Room, RoomEvent } from "livekit-client";
import type { MediaJoin } from "../../../bridge/records/Call";
import { getCallPrefs } from "../../foundation/devices/callPrefs";
import { isWeb } from "../../foundation/platform";
import { useCallAudio } from "./callAudio";
import { followDeviceChoices } from "./media/deviceChoices";
import { createDevices } from "./media/devices";
import { ENDS } from "./media/ends";
import { followLine, lookForPartner } from "./media/line";
import { makeRoom } from "./media/makeRoom";
import { playPeople } from "./media/playPeople";
import { followPushToTalk } from "./media/pushToTalk";
import { createCallScreen } from "./media/screen/callScreen";
import type { Devices, Drop, ScreenChoice } from "./records";
import { isRoomOpen } from "./rules";
import { countTick, useCalls } from "./store";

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

const nameOf = (reason?: DisconnectReason) =>
  reason === undefined ? "no reason" : (DisconnectReason[reason] ?? String(reason));

/** The client closes the room when the page goes away, and that may yet stay. */
const PAGE_GOES_MS = 1000;

const isCurrent = (room: Room) => useCalls.getState().room === room;

/** Aborted when the room is no longer that of the current call, and when it has closed. */
function lifeOf(room: Room): AbortSignal {
  const life = new AbortController();
  const stop = useCalls.subscribe(() => {
    if (!isCurrent(room)) life.abort();
  });
  room.on(RoomEvent.Disconnected, () => life.abort());
  life.signal.addEventListener("abort", () => {
    stop();
    void room.disconnect();
  });
  return life.signal;
}

type Media = ReturnType<typeof createDevices> &
  ReturnType<typeof createCallScreen> &
  ReturnType<typeof playPeople>;

let media: Media | undefined;

export const toggle = (device: keyof Devices) => media?.toggle(device);
export const turnOnSound = () => media?.turnOnSound();
export const shareScreen = (screen: ScreenChoice) => media?.share(screen);
export const stopSharing = () => media?.stopSharing();

/** Who alone may have what I send, also in the room that takes the place of this one after a drop. */
let confidant: string | null = null;

function permit({ localParticipant }: Room): void {
  const only = confidant === null ? [] : [{ participantIdentity: confidant, allowAll: true }];
  localParticipant.setTrackSubscriptionPermissions(confidant === null, only);
}

/** The room reads as open for a moment after its line has dropped. */
const hasLine = ({ engine }: Room) => !engine.client.isDisconnected;

/**
 * See `actions`. While the line is down, the client would keep a whisper back without a word. One that holds
 * outlasts a drop: the client tells the service of it before it publishes anything anew. So it does of the
 * end, and nobody stays shut out.
 */
export function whisperTo(userId: string | null): boolean {
  const calls = useCalls.getState();
  const { room } = calls;
  if (userId !== null && !(room && isRoomOpen(calls) && hasLine(room))) return false;
  confidant = userId;
  if (room) permit(room);
  return true;
}

/**
 * Joins the room, which takes the place of an earlier one, and settles once the devices are on, as far
 * as they work. Fails when it can't connect, be it that nobody waits for it any more. Without a word
 * on the `camera` I come back, with the devices as they were or as I have wished since.
 */
export async function connectRoom(
  { url, token }: MediaJoin,
  onDropped: (drop: Drop) => void,
  camera?: boolean,
): Promise<void> {
  const returns = camera === undefined;
  const wishes = (returns && media?.wanted()) || { microphone: true, camera: camera ?? false };
  // With push-to-talk it waits for the key, and never sends a moment of the room.
  const isOpen = wishes.microphone && getCallPrefs().inputMode === "open";
  const room = makeRoom();
  if (!returns) confidant = null;
  if (confidant) permit(room);
  const switching = { microphone: isOpen, camera: wishes.camera };
  useCalls.setState({ room, ptt: null, switching, soundBlocked: false });
  const life = lifeOf(room);
  const devices = createDevices(room, life, { ...wishes, microphone: isOpen });
  const sound = playPeople(room, life, (soundBlocked) => useCalls.setState({ soundBlocked }));
  life.addEventListener("abort", useCallAudio.subscribe(countTick));
  const screen = createCallScreen(room, life);
  media = { ...devices, ...screen, ...sound };
  followLine(room, life);
  for (const change of CHANGES) room.on(change, countTick);
  followDeviceChoices(room, life, devices);
  followPushToTalk(devices, life, !wishes.microphone);

  if (isWeb) devices.prepareMicrophone();
  let sentAway: DisconnectReason | undefined;
  room.on(RoomEvent.Disconnected, (reason) => {
    sentAway = reason;
  });
  try {
    await room.connect(url, token);
  } catch (error) {
    // The call goes on where I have joined at the same time: to leave it now would end it there.
    const how = ENDS.get(sentAway);
    if (!how || !isCurrent(room)) throw error;
    return onDropped({ how, reason: nameOf(sentAway) });
  }
  if (life.aborted) void room.disconnect();
  life.throwIfAborted();
  room.on(RoomEvent.Disconnected, (reason) => {
    const drop = { how: ENDS.get(reason) ?? "lost", reason: nameOf(reason) };
    const tell = () => {
      if (isCurrent(room)) onDropped(drop);
    };
    if (reason === DisconnectReason.CLIENT_INITIATED) setTimeout(tell, PAGE_GOES_MS);
    else tell();
  });
  if (returns) lookForPartner(room);
  sound.look();
  if (isWeb) sound.turnOnSound();
  screen.open();
  await devices.start();
}
