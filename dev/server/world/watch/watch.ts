// What a call watches together, and who hears of it.
import type { WatchState, WatchUpdate } from "../../../../bridge/records/Watch";
import { type KeptCall, peopleWho } from "../calls/call";
import { SECOND_MS } from "../clock";
import type { Person } from "../people";
import { pushToAll } from "../sessions";
import type { World } from "../world";

export interface KeptWatch {
  state: WatchState;
  callOffEnd?(): void;
  /** When people reacted lately. */
  reactedAt: Map<Person, number[]>;
}

export const updateOf = ({ watches }: World, { id }: KeptCall): WatchUpdate => ({
  callId: id,
  watch: watches.get(id)?.state ?? null,
  serverNow: Date.now(),
});

export function tell(world: World, call: KeptCall): WatchUpdate {
  const update = updateOf(world, call);
  pushToAll(world, peopleWho(call, "joined"), "watch:updated", update);
  return update;
}

export function positionOf(state: WatchState, now = Date.now()): number {
  const { live, playing, position, at, durationSec } = state;
  if (live) return 0;
  const passed = playing ? (now - at) / SECOND_MS : 0;
  return Math.min(position + passed, durationSec ?? Infinity);
}

export function awaitEnd(world: World, call: KeptCall, watch: KeptWatch): void {
  watch.callOffEnd?.();
  const { live, playing, durationSec, startedBy } = watch.state;
  if (live || !playing || !durationSec) return;
  const end = world.clock.stamp((durationSec - positionOf(watch.state)) * SECOND_MS);
  watch.callOffEnd = world.clock.at(end, () => {
    const last = { userId: startedBy, action: "ended" } as const;
    change(world, call, watch, { playing: false, position: durationSec, last });
  });
}

/** The next state, from where the video is now. Everybody in the call hears of it. */
export function change(
  world: World,
  call: KeptCall,
  watch: KeptWatch,
  changes: Partial<WatchState>,
): WatchUpdate {
  const [{ state }, at] = [watch, Date.now()];
  watch.state = { ...state, position: positionOf(state, at), ...changes, at, seq: state.seq + 1 };
  awaitEnd(world, call, watch);
  return tell(world, call);
}

/** Of a call that is over, or whose people have had enough. */
export function forgetWatch({ watches }: World, { id }: KeptCall): void {
  watches.get(id)?.callOffEnd?.();
  watches.delete(id);
}
