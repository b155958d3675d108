// The way into the rooms of the media service. That is heavy, so it starts with the first who needs it.
import type { MediaJoin } from "../../../../bridge/records/Call";
import type { MediaServer } from "../../../media/MediaServer";
import { tokenFor } from "../../../media/token";
import { followRoom } from "../broadcasts";
import type { Person } from "../people";
import type { World } from "../world";
import { awaitReturn } from "./course";

async function start(world: World): Promise<MediaServer> {
  const { startMedia } = await import("../../../media/server");
  // awaitReturn gets a function instead of an answer, so it sees who is in the room at the moment
  // it asks. `media` has its value only once startMedia has resolved, so that function must not
  // run earlier.
  const media: MediaServer = await startMedia({
    onEntered: (room, identity) => followRoom(world, room, identity, true),
    onLeft(room, identity) {
      followRoom(world, room, identity, false);
      awaitReturn(world, room, identity, () => media.peopleIn(room).includes(identity));
    },
  });
  return media;
}

export function mediaOf(world: World): Promise<MediaServer> {
  // Keeps the promise, not the finished server, so callers that come during the start share it.
  world.media ??= start(world);
  return world.media;
}

export const seatFor = ({ id, displayName }: Person, room: string) => ({
  room,
  identity: id,
  name: displayName,
});

export const wayInto = ({ url }: MediaServer, room: string, me: Person): MediaJoin => ({
  url,
  token: tokenFor(seatFor(me, room)),
});

export async function closeMedia({ media }: World): Promise<void> {
  // A server that is still starting is awaited, then closed. A failed start counts as null, so
  // closing doesn't throw its error again.
  await (await media?.catch(() => null))?.close();
}
