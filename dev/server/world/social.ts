/*
 * Gathers what a person sees of their friends, and changes what those friends see in turn. Hangs
 * live in a map per world, one for each person at most, and the summary is worked out afresh from
 * it on request. Changes only send "social:changed", which carries no data.
 */
import type { MyHang, SocialState } from "../../../bridge/records/SocialState";
import { broadcastsFor } from "./broadcasts";
import { chatsOf, partnerIn } from "./chats/chat";
import { dayOf, HOUR_MS } from "./clock";
import { glowOf } from "./glows";
import type { Person } from "./people";
import { perWorld } from "./perWorld";
import { pushToAll } from "./sessions";
import type { World } from "./world";

interface Hang {
  until: string;
  /** Null for all friends. */
  told: Person[] | null;
}

const hangs = perWorld(() => new Map<Person, Hang>());

const tellFriends = (world: World, me: Person) =>
  pushToAll(world, [me, ...me.friends.keys()], "social:changed");

/**
 * Compares month and day alone: "1996-05-10" is cut to "05-10". A missing birthday never matches.
 */
const hasBirthday = ({ birthday, shareBirthday }: Person) =>
  shareBirthday && birthday?.slice(5) === dayOf(Date.now()).slice(5);

export function socialOf(world: World, me: Person): SocialState {
  const friends = [...me.friends.keys()];
  const glows = chatsOf(world, me).flatMap((chat) => {
    const partner = partnerIn(chat, me);
    const glow = partner && me.friends.has(partner) && glowOf(world, chat);
    return glow ? [[partner.id, glow] as const] : [];
  });
  const hanging = friends.flatMap((friend) => {
    const hang = hangs(world).get(friend);
    // A null `told` falls through to true, so all friends see the hang; an empty list shows it to
    // nobody.
    return hang && (hang.told?.includes(me) ?? true)
      ? { userId: friend.id, until: hang.until }
      : [];
  });
  const mine = hangs(world).get(me);
  return {
    glows: Object.fromEntries(glows),
    hanging,
    myHang: mine ? { until: mine.until } : null,
    birthdays: friends.filter(hasBirthday).map(({ id }) => id),
    broadcasts: broadcastsFor(world, me),
    shareBirthday: me.shareBirthday,
  };
}

export function stopHang(world: World, me: Person): void {
  if (hangs(world).delete(me)) tellFriends(world, me);
}

/** Free to hang for an hour, with these friends or with all. */
export function startHang(world: World, me: Person, chosen?: Person[]): MyHang {
  // Drops people who aren't friends. If none remain the list is empty, which is not the same as
  // null.
  const told = chosen?.filter((person) => me.friends.has(person)) ?? null;
  const hang = { until: world.clock.stamp(HOUR_MS), told };
  hangs(world).set(me, hang);
  // Compared by identity, so the timer of an earlier hang cannot end one started since.
  world.clock.at(hang.until, () => hangs(world).get(me) === hang && stopHang(world, me));
  // The ping goes only to those told, while "social:changed" goes to every friend.
  pushToAll(world, told ?? me.friends.keys(), "hang:ping", { userId: me.id, until: hang.until });
  tellFriends(world, me);
  return { until: hang.until };
}

export function shareBirthday(world: World, me: Person, share: boolean): void {
  me.shareBirthday = share;
  tellFriends(world, me);
}

/** The person turns a year older today, and their friends may know. */
export function celebrate(world: World, me: Person): void {
  // A leap year, so that it is a date on every day.
  me.birthday = `1996${dayOf(Date.now()).slice(4)}`;
  shareBirthday(world, me, true);
}
