// What friends stream on sites outside Nimbro.
import type { FriendLiveStream, StreamSource } from "../../../bridge/records/FriendLiveStream";
import type { LiveAlertSettings } from "../../../bridge/records/LinkedAccount";
import { announceMember } from "./constellations/liveAlerts/announcing";
import { channelPage } from "./constellations/liveAlerts/channels";
import { channelNameOf, channelOn, linkAccount, streamOf } from "./linkedAccounts";
import { type Person, personById } from "./people";
import { push } from "./sessions";
import type { World } from "./world";

type NewStream = Partial<Pick<FriendLiveStream, "title" | "game" | "source">>;

/**
 * Leaves out streamers who hide their stream with `showLive`. Muted friends stay in the list and
 * are named separately, since muting concerns alerts only.
 */
export const friendsLiveOf = (world: World, me: Person) => ({
  streams: world.streams.filter(({ userId, source }) => {
    const streamer = personById(world, userId);
    return me.friends.has(streamer) && channelOn(streamer, source).settings.showLive;
  }),
  mutedLive: [...me.mutedLive].map(({ id }) => id),
});

/**
 * Every friend gets the event, whatever the settings; these decide only `alert`. The stream is
 * looked up here, so `world.streams` must be changed before the call.
 */
function tellFriends(world: World, me: Person, source: StreamSource, isNews: boolean): void {
  const live = streamOf(world, me, source) ?? null;
  const { tellFriends: audience, chosen, showLive } = channelOn(me, source).settings;
  for (const friend of me.friends.keys()) {
    // With the audience "chosen" and only Ari's id in the list, Ari may be alerted, while Bea gets
    // the same event with `alert` false.
    const isTold = audience === "all" || (audience === "chosen" && chosen.includes(friend.id));
    push(world, friend, "friend:live", {
      userId: me.id,
      source,
      live,
      alert: isNews && isTold && !friend.mutedLive.has(me),
      showLive,
      headerVersion: me.header?.version ?? null,
    });
  }
  push(world, me, "connections:changed");
}

/**
 * Starts a stream on the person's own channel, which is linked from then on, or gives the running one
 * another title and game.
 */
export function goLiveOn(world: World, me: Person, stream: NewStream = {}): FriendLiveStream {
  const { source = "twitch", title = "", game = null } = stream;
  linkAccount(world, me, source);
  const live: FriendLiveStream = {
    userId: me.id,
    source,
    title,
    game,
    url: channelPage(source, channelNameOf(me)),
    startedAt: world.clock.stamp(),
  };
  // Looked up before the list is replaced, or the new stream would be found instead. It also tells
  // a fresh start from a new title, and only a fresh start is announced in constellations.
  const running = streamOf(world, me, source);
  world.streams = [...world.streams.filter((old) => old !== running), live];
  tellFriends(world, me, source, true);
  const { displayName, settings } = channelOn(me, source);
  if (!running && settings.postInConstellations) announceMember(world, me, displayName, live);
  return live;
}

export function endLiveOn(world: World, me: Person, source: StreamSource = "twitch"): void {
  // The list is assigned after the filter is done, so each lookup still sees the old streams.
  // Friends are then sent `live` as null.
  world.streams = world.streams.filter((old) => old !== streamOf(world, me, source));
  tellFriends(world, me, source, false);
}

export function changeLiveAlerts(
  world: World,
  me: Person,
  source: StreamSource,
  settings: Partial<LiveAlertSettings>,
) {
  Object.assign(channelOn(me, source).settings, settings);
  // `tellFriends` already pushes "connections:changed" to the person, so the other branch sends
  // just that.
  if (streamOf(world, me, source)) tellFriends(world, me, source, false);
  else push(world, me, "connections:changed");
}

export function unlinkChannel(world: World, me: Person, source: StreamSource): void {
  // The stream ends first because telling friends reads the settings of the channel that is
  // deleted next.
  if (streamOf(world, me, source)) endLiveOn(world, me, source);
  delete me.accounts[source];
  push(world, me, "connections:changed");
}

/**
 * Kept on the side of the one who mutes: `tellFriends` asks each friend's set for the streamer.
 * Repeating a call changes nothing.
 */
export function muteLive(me: Person, friend: Person, muted: boolean): void {
  me.mutedLive[muted ? "add" : "delete"](friend);
}
