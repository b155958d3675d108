// Messages that nobody but their writer sees until somebody has looked at them.
import type { Message } from "../../../../../bridge/records/Message";
import { type Person, personById } from "../../people";
import { perWorld } from "../../perWorld";
import { orNotFound } from "../../refusal";
import { pushToAll } from "../../sessions";
import type { World } from "../../world";
import type { Constellation, KeptNebula } from "../constellation";
import { checkCan } from "../rights";
import { type KeptNote, note, tellWatch } from "./log";

/** Why one has to wait. */
export interface Hold {
  reason: "mentions" | "raid" | "links" | "word";
  /** The blocked word, or how many people were mentioned. */
  detail: string | null;
  /** Writes down that the message waits now. */
  onHeld(held: HeldMessage): KeptNote;
}

export interface HeldMessage extends Hold {
  nebula: KeptNebula;
  message: Message;
  /** Puts it where it was written. */
  show(): void;
  /** Who has let it through. */
  releasedBy?: Person;
}

const desks = perWorld(() => new WeakMap<Constellation, HeldMessage[]>());

/** The oldest first. Each goes by the id of its message. */
export const heldIn = (world: World, constellation: Constellation): readonly HeldMessage[] =>
  desks(world).get(constellation) ?? [];

export function hold(world: World, constellation: Constellation, held: HeldMessage): void {
  desks(world).set(constellation, [...heldIn(world, constellation), held]);
  const why = held.onHeld(held);
  why.undo = (me) => letThrough(world, me, constellation, held.message.id);
  why.isOver = () => !heldIn(world, constellation).includes(held);
  tellWatch(world, constellation);
}

/** Whose every message waits, until somebody has let one through. */
const suspects = perWorld(() => new WeakMap<Constellation, ReadonlySet<Person>>());

export const suspectsIn = (world: World, constellation: Constellation): Person[] =>
  [...(suspects(world).get(constellation) ?? [])].filter((each) => constellation.members.has(each));

export const isSuspect = (world: World, constellation: Constellation, person: Person): boolean =>
  suspects(world).get(constellation)?.has(person) === true;

export const suspect = (world: World, constellation: Constellation, people: Person[]) =>
  void suspects(world).set(
    constellation,
    new Set([...suspectsIn(world, constellation), ...people]),
  );

/** What they write shows at once again. */
export function trust(world: World, constellation: Constellation, people: Person[]): void {
  const gone = new Set(people);
  const rest = suspectsIn(world, constellation).filter((each) => !gone.has(each));
  suspects(world).set(constellation, new Set(rest));
  pushToAll(world, people, "constellation:updated", { constellationId: constellation.id });
}

/** Nobody has to look at what they wrote any more, and nobody will see it. */
export function dropHeldOf(world: World, constellation: Constellation, people: Person[]): void {
  const ids = new Set(people.map(({ id }) => id));
  desks(world).set(
    constellation,
    heldIn(world, constellation).filter(({ message }) => !ids.has(message.senderId)),
  );
}

/** It waits no longer. */
function decide(world: World, constellation: Constellation, id: string): HeldMessage {
  const all = heldIn(world, constellation);
  const found = orNotFound(
    all.find(({ message }) => message.id === id),
    "Somebody has decided that already.",
  );
  desks(world).set(
    constellation,
    all.filter((each) => each !== found),
  );
  return found;
}

/** It comes as if it had just been written. Its writer was looked at, too. */
export function letThrough(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  const held = decide(world, constellation, id);
  const { message, nebula } = held;
  const { chat } = nebula;
  held.releasedBy = me;
  chat.held = chat.held.filter((each) => each !== message);
  message.createdAt = world.clock.stamp();
  held.show();
  const target = personById(world, message.senderId);
  trust(world, constellation, [target]);
  note(world, constellation, { action: "automod_undo", actor: me, target, nebula });
}

export function keepHidden(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
): void {
  checkCan(constellation, me, "deleteMessages");
  const { message, nebula } = decide(world, constellation, id);
  const target = personById(world, message.senderId);
  note(world, constellation, { action: "automod_kept", actor: me, target, nebula });
}
