// Friends who show their screen to friends, outside of any call.
import { randomUUID } from "node:crypto";
import type { LiveBroadcast } from "../../../bridge/records/SocialState";
import { type Person, userOf } from "./people";
import { perWorld } from "./perWorld";
import { notFound } from "./refusal";
import { pushToAll, type Session } from "./sessions";
import type { World } from "./world";

export interface Broadcast {
  /** Of its media room, too. */
  id: string;
  broadcaster: Person;
  title: string | null;
  startedAt: string;
  notify: boolean;
  viewers: Set<Person>;
  /** Of somebody without a window: viewers get a picture all the same. */
  isStaged?: boolean;
  callOff?(): void;
}

export interface BroadcastWishes {
  title?: string | null;
  notify?: boolean;
}

/** By the broadcaster. */
const broadcasts = perWorld(() => new Map<Person, Broadcast>());

const tellFriends = (world: World, { broadcaster }: Broadcast) =>
  pushToAll(world, [broadcaster, ...broadcaster.friends.keys()], "social:changed");

export const recordOf = (broadcast: Broadcast): LiveBroadcast => ({
  userId: broadcast.broadcaster.id,
  title: broadcast.title,
  viewers: broadcast.viewers.size,
  startedAt: broadcast.startedAt,
  notified: broadcast.notify,
});

export const broadcastsFor = (world: World, me: Person) =>
  [me, ...me.friends.keys()].flatMap((person) => {
    const broadcast = broadcasts(world).get(person);
    return broadcast ? [recordOf(broadcast)] : [];
  });

export const viewersOf = (world: World, me: Person) =>
  Array.from(broadcasts(world).get(me)?.viewers ?? [], (viewer) => userOf(viewer, me));

export function endBroadcast(
  world: World,
  me: Person,
  broadcast = broadcasts(world).get(me),
): void {
  if (!broadcast || broadcasts(world).get(me) !== broadcast) return;
  broadcasts(world).delete(me);
  broadcast.callOff?.();
  world.media?.then((media) => media.end(broadcast.id)).catch(() => {});
  tellFriends(world, broadcast);
}

/** A new one ends the one before. */
export function startBroadcast(
  world: World,
  me: Person,
  { title = null, notify = true }: BroadcastWishes = {},
): Broadcast {
  endBroadcast(world, me);
  const broadcast: Broadcast = {
    id: randomUUID(),
    broadcaster: me,
    title: title || null,
    startedAt: world.clock.stamp(),
    notify,
    viewers: new Set(),
  };
  broadcasts(world).set(me, broadcast);
  tellFriends(world, broadcast);
  return broadcast;
}

/** Without its broadcaster a broadcast waits a while, and no longer than their session lasts. */
export function awaitBroadcaster(world: World, broadcast: Broadcast, session?: Session): void {
  const { broadcaster } = broadcast;
  const end = () => endBroadcast(world, broadcaster, broadcast);
  if (session) session.onEnd = end;
  broadcast.callOff?.();
  broadcast.callOff = world.clock.at(world.clock.stamp(world.callSpans.awayMs), end);
}

export function broadcastFor(world: World, me: Person, broadcaster: Person): Broadcast {
  const broadcast = me.friends.has(broadcaster) && broadcasts(world).get(broadcaster);
  if (!broadcast) throw notFound("That broadcast is over.");
  return broadcast;
}

/** Somebody has come to watch, or has left. */
export function setViewer(
  world: World,
  broadcast: Broadcast,
  viewer: Person,
  isHere: boolean,
): void {
  const { viewers } = broadcast;
  if (viewers.has(viewer) === isHere) return;
  viewers[isHere ? "add" : "delete"](viewer);
  if (broadcasts(world).get(broadcast.broadcaster) === broadcast) tellFriends(world, broadcast);
}

/** What the media service tells of its rooms; that of a call is none of these. */
export function followRoom(world: World, room: string, userId: string, isHere: boolean): void {
  const broadcast = [...broadcasts(world).values()].find((one) => one.id === room);
  const person = world.people.get(userId);
  if (!broadcast || !person) return;
  if (person !== broadcast.broadcaster) setViewer(world, broadcast, person, isHere);
  else if (isHere) broadcast.callOff?.();
  else awaitBroadcaster(world, broadcast);
}
