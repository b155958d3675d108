// The room of a friend's broadcast, in which I only watch and listen.
import {
  type RemoteAudioTrack,
  type RemoteVideoTrack,
  Room,
  RoomEvent,
  Track,
} from "livekit-client";
import type { MediaJoin } from "../../../../../bridge/records/Call";

export interface FriendScreen {
  picture: RemoteVideoTrack | null;
  sounds: readonly RemoteAudioTrack[];
  /** The friend has left the room, and may yet come back. */
  isAlone: boolean;
}

/** Settles when the room has closed, or I have left. Fails where I can't get in. */
export async function watchBroadcast(
  { url, token }: MediaJoin,
  friendId: string,
  left: AbortSignal,
  onChange: (screen: FriendScreen) => void,
): Promise<void> {
  const room = new Room({ adaptiveStream: true, dynacast: true });
  let screen: FriendScreen = { picture: null, sounds: [], isAlone: false };
  const change = (changes: Partial<FriendScreen>) => {
    screen = { ...screen, ...changes };
    onChange(screen);
  };

  room.on(RoomEvent.TrackSubscribed, (track) => {
    if (track.kind === Track.Kind.Audio) {
      change({ sounds: [...screen.sounds, track as RemoteAudioTrack] });
    } else if (track.source === Track.Source.ScreenShare) {
      change({ picture: track as RemoteVideoTrack, isAlone: false });
    }
  });
  room.on(RoomEvent.TrackUnsubscribed, (track) => {
    if (track === screen.picture) change({ picture: null });
    else change({ sounds: screen.sounds.filter((sound) => sound !== track) });
  });
  room.on(RoomEvent.ParticipantDisconnected, ({ identity }) => {
    if (identity === friendId) change({ isAlone: true });
  });
  const closed = new Promise((close) => room.on(RoomEvent.Disconnected, close));
  left.addEventListener("abort", () => void room.disconnect());

  await room.connect(url, token);
  if (left.aborted) return room.disconnect();
  change({});
  await closed;
}
