// What friends stream on sites outside Nimbro.
import type { FriendLiveStream, StreamSource } from "../../../bridge/records/FriendLiveStream";
import { type Person, personById } from "./people";
import { push } from "./sessions";
import type { World } from "./world";

const CHANNELS = { twitch: "https://www.twitch.tv", kick: "https://kick.com" };

type NewStream = Partial<Pick<FriendLiveStream, "title" | "game" | "source">>;

export const friendsLiveOf = (world: World, me: Person) => ({
  streams: world.streams.filter(({ userId }) => me.friends.has(personById(world, userId))),
  mutedLive: [...me.mutedLive].map(({ id }) => id),
});

function tellFriends(
  world: World,
  me: Person,
  source: StreamSource,
  live: FriendLiveStream | null,
) {
  for (const friend of me.friends.keys()) {
    const alert = live !== null && !friend.mutedLive.has(me);
    const headerVersion = me.header?.version ?? null;
    push(world, friend, "friend:live", {
      userId: me.id,
      source,
      live,
      alert,
      showLive: true,
      headerVersion,
    });
  }
}

const otherStreams = ({ streams }: World, me: Person, source: StreamSource) =>
  streams.filter((stream) => stream.userId !== me.id || stream.source !== source);

/** Starts a stream on the person's own channel, or gives the running one another title and game. */
export function goLiveOn(world: World, me: Person, stream: NewStream = {}): FriendLiveStream {
  const { source = "twitch", title = "", game = null } = stream;
  const channel = me.username.toLowerCase().replace(/[^a-z0-9_]/g, "_");
  const live: FriendLiveStream = {
    userId: me.id,
    source,
    title,
    game,
    url: `${CHANNELS[source]}/${channel}`,
    startedAt: world.clock.stamp(),
  };
  world.streams = [...otherStreams(world, me, source), live];
  tellFriends(world, me, source, live);
  return live;
}

export function endLiveOn(world: World, me: Person, source: StreamSource = "twitch"): void {
  world.streams = otherStreams(world, me, source);
  tellFriends(world, me, source, null);
}

export function muteLive(me: Person, friend: Person, muted: boolean): void {
  me.mutedLive[muted ? "add" : "delete"](friend);
}
