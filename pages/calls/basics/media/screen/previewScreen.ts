// A small look at a screen in a voice nebula. Those who talk there don't see me.
import {
  type Participant,
  type RemoteTrackPublication,
  type RemoteVideoTrack,
  Room,
  RoomEvent,
  Track,
  type TrackPublication,
  VideoQuality,
} from "livekit-client";
import type { PreviewPass } from "../../../../../bridge/records/constellations/Voice";
import { TIMER_MAX_MS } from "../../../../foundation/time/timerMax";

/**
 * Takes that one picture, small, and nothing else. `onChange` gets null when it is withdrawn. Settles when
 * the time is over, the room has closed or I have left. Fails where I can't get in.
 */
export async function previewScreen(
  { url, token, lastsMs }: PreviewPass,
  sharerId: string,
  left: AbortSignal,
  onChange: (picture: RemoteVideoTrack | null) => void,
): Promise<void> {
  const room = new Room({ adaptiveStream: false, dynacast: false });
  const isIt = ({ source }: TrackPublication, { identity }: Participant) =>
    identity === sharerId && source === Track.Source.ScreenShare;
  function take(publication: RemoteTrackPublication, owner: Participant): void {
    if (!isIt(publication, owner)) return;
    publication.setSubscribed(true);
    publication.setVideoQuality(VideoQuality.LOW);
  }

  room.on(RoomEvent.TrackPublished, take);
  room.on(RoomEvent.TrackSubscribed, (track, publication, owner) => {
    if (isIt(publication, owner)) onChange(track as RemoteVideoTrack);
  });
  room.on(RoomEvent.TrackUnpublished, (publication, owner) => {
    if (isIt(publication, owner)) onChange(null);
  });
  const closed = new Promise((close) => room.on(RoomEvent.Disconnected, close));
  const leave = () => room.disconnect();
  left.addEventListener("abort", leave);

  await room.connect(url, token, { autoSubscribe: false });
  if (left.aborted) return leave();
  for (const owner of room.remoteParticipants.values())
    for (const publication of owner.trackPublications.values()) take(publication, owner);
  const end = setTimeout(leave, Math.min(lastsMs, TIMER_MAX_MS));
  await closed;
  clearTimeout(end);
}
