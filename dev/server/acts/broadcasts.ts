// Broadcasts, for people without a window.
import {
  type Broadcast,
  type BroadcastWishes,
  broadcastFor,
  endBroadcast,
  setViewer,
  startBroadcast,
} from "../world/broadcasts";
import type { Person } from "../world/people";
import type { World } from "../world/world";

export const BROADCAST_ACTS = {
  // Marks the very object that startBroadcast returns, not a copy, so whoever else holds it sees
  // isStaged too.
  goLive: (world: World, me: Person, wishes?: BroadcastWishes): Broadcast =>
    Object.assign(startBroadcast(world, me, wishes), { isStaged: true }),
  endLive: (world: World, me: Person) => endBroadcast(world, me),
  // The broadcast is looked up on behalf of the viewer before they are added to it.
  watchLive: (world: World, me: Person, broadcaster: Person) =>
    setViewer(world, broadcastFor(world, me, broadcaster), me, true),
};
