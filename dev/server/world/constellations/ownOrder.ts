// The order in which each member keeps their constellations, and those that they have pinned.
import { SIDEBAR_PINS_MAX } from "../../../../pages/constellations/basics/choices";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { invalid } from "../refusal";
import type { World } from "../world";
import { type Constellation, constellationsOf } from "./constellation";

/**
 * Keeps two lists of constellation ids for each person in a world, one for the full order and one
 * for the sidebar pins. Readers look up places in them, and a person without a list counts as
 * having an empty one. A new order replaces the old list whole, and only if it names exactly what
 * is there now.
 */
const orders = perWorld(() => ({
  all: new Map<Person, string[]>(),
  pinned: new Map<Person, string[]>(),
}));

/** One that has come since stands at the end. */
export function inOwnOrder(world: World, me: Person): Constellation[] {
  const order = orders(world).all.get(me) ?? [];
  const placeOf = ({ id }: Constellation) => (order.includes(id) ? order.indexOf(id) : Infinity);
  // Two newcomers would give Infinity minus Infinity, which is NaN, so equal places answer 0
  // first. The sort is stable, so newcomers keep the order in which constellationsOf gives them.
  return constellationsOf(world, me).sort((one, other) =>
    placeOf(one) === placeOf(other) ? 0 : placeOf(one) - placeOf(other),
  );
}

export function setOrder(world: World, me: Person, ids: string[]): void {
  const mine = constellationsOf(world, me);
  // Equal length and inclusion together also rule out doubles: for a and b, the ids a, a fail
  // because b is missing.
  if (mine.length !== ids.length || !mine.every(({ id }) => ids.includes(id)))
    throw invalid("Something has changed meanwhile. Try again.");
  orders(world).all.set(me, ids);
}

/** Null for one that is not pinned. */
export function sidebarPinOf(world: World, me: Person, { id }: Constellation): number | null {
  // Place 0 is a real pin, so only -1 may turn into null.
  const place = orders(world).pinned.get(me)?.indexOf(id) ?? -1;
  return place < 0 ? null : place;
}

export function pinToSidebar(world: World, me: Person, { id }: Constellation, isPinned: boolean) {
  // Taken out first, so that pinning again at the limit is not refused. It moves the pin to the
  // end.
  const others = (orders(world).pinned.get(me) ?? []).filter((each) => each !== id);
  if (isPinned && others.length >= SIDEBAR_PINS_MAX)
    throw invalid(`You can pin up to ${SIDEBAR_PINS_MAX}. Unpin one first.`);
  orders(world).pinned.set(me, isPinned ? [...others, id] : others);
}

export function orderSidebarPins(world: World, me: Person, ids: string[]): void {
  const pinned = orders(world).pinned.get(me) ?? [];
  if (pinned.length !== ids.length || !pinned.every((id) => ids.includes(id)))
    throw invalid("Something has changed meanwhile. Try again.");
  orders(world).pinned.set(me, ids);
}
