/*
 * Keeps friendships, requests and blocks, and tells the people concerned of changes. The state
 * lives on each person: a friendship is kept on both sides, while a request lies only with the one
 * who asked and a block only with the one who blocked. Functions here change a friendship through
 * tie, which updates both sides but is silent, so its callers have to send the pushes themselves.
 */
import type { Friend, FriendLists, Relationship } from "../../../bridge/records/Friend";
import { sendMail } from "./mail";
import { findPerson, type Person, userOf } from "./people";
import { presenceOf } from "./presence";
import { conflict, forbidden, invalid, notFound } from "./refusal";
import { push, pushToAll } from "./sessions";
import { isEmail } from "./signUp";
import type { World } from "./world";

const RESULTS_MAX = 20;

/** Whether the two are kept from each other: by a block, or because one is being deleted. */
export const areApart = (one: Person, other: Person) =>
  one.blocked.has(other) || other.blocked.has(one) || !!one.deleteAfter || !!other.deleteAfter;

/**
 * Reads the relationship from the side of `me`. Friendship is looked at first, then one's own
 * request, then the other's.
 */
export function relationshipOf(me: Person, other: Person): Relationship {
  if (me.friends.has(other)) return "friends";
  if (me.asked.has(other)) return "outgoing";
  return other.asked.has(me) ? "incoming" : "none";
}

export function friendListsOf(world: World, me: Person): FriendLists {
  // Requests are kept only with those who sent them, so the incoming ones are found by going
  // through everybody.
  const incoming = new Map<Person, string>();
  for (const person of world.people.values()) {
    const since = person.asked.get(me);
    if (since) incoming.set(person, since);
  }
  // Shared by all four lists. Whoever is being deleted is left out, and `more` is spread last so
  // that it can replace the null presence, which is done for friends only.
  const list = (people: Map<Person, string>, more?: (person: Person) => Partial<Friend>) =>
    [...people]
      .filter(([person]) => !person.deleteAfter)
      .map(([person, since]) => ({
        ...userOf(person, me),
        since,
        presence: null,
        ...more?.(person),
      }))
      .sort((one, other) => one.displayName.localeCompare(other.displayName));
  return {
    friends: list(me.friends, (friend) => ({
      presence: presenceOf(world, friend),
      onlineAlert: me.onlineAlerts.has(friend),
    })),
    incoming: list(incoming),
    outgoing: list(me.asked),
    blocked: list(me.blocked),
  };
}

export function searchPeople(world: World, me: Person, query: string) {
  const wanted = query.trim().replace(/^@/, "").toLowerCase();
  const fits = (name: string) => wanted !== "" && name.toLowerCase().includes(wanted);
  // The limit comes after the filters, so people who are left out don't use up places among the
  // results.
  return [...world.people.values()]
    .filter((person) => person !== me && !areApart(me, person) && !person.bot)
    .filter(({ username, displayName }) => fits(username) || fits(displayName))
    .slice(0, RESULTS_MAX)
    .map((person) => ({ ...userOf(person, me), relationship: relationshipOf(me, person) }));
}

/** Makes the two friends since that time, or strangers, and tells nobody. Requests are over. */
export function tie(one: Person, other: Person, since: string | null): void {
  // Runs the same steps from each side, so that neither is left with a half friendship. Requests
  // go in both directions, whether the two become friends or strangers.
  for (const [me, them] of [
    [one, other],
    [other, one],
  ] as const) {
    me.asked.delete(them);
    if (since) {
      // A friendship that exists already keeps its earlier date, so tying two friends again is
      // harmless.
      me.friends.set(them, me.friends.get(them) ?? since);
    } else {
      me.friends.delete(them);
      // The alert goes with the friendship, as setOnlineAlert allows one only for friends.
      me.onlineAlerts.delete(them);
    }
  }
}

const tell = (world: World, ...people: Person[]) => pushToAll(world, people, "friends:changed");

/** With a friend come and go their glow, their birthday and what else they let friends know. */
function tellOfFriend(world: World, ...people: Person[]): void {
  tell(world, ...people);
  pushToAll(world, people, "social:changed");
}

/** The first becomes friends with each of the others, without being asked. */
export function befriend(world: World, person: Person, ...others: Person[]): void {
  // Each pair is tied on its own; the others don't become friends with each other.
  for (const other of others) tie(person, other, world.clock.stamp());
  tellOfFriend(world, person, ...others);
}

export function unfriend(world: World, me: Person, other: Person): void {
  if (!me.friends.has(other)) throw notFound("You're not friends.");
  tie(me, other, null);
  tellOfFriend(world, me, other);
}

export function refuseRestricted({ restricted }: Person): void {
  if (restricted) throw forbidden("Your family takes care of this for you.");
}

/** Two who ask each other are friends at once. */
export function askFriendship(world: World, me: Person, other: Person | undefined) {
  refuseRestricted(me);
  // A missing person and one who is kept apart get the same answer, so the asker can't tell a
  // block from a wrong name.
  if (!other || areApart(me, other)) throw notFound("We couldn't find anyone with that username.");
  if (other === me) throw invalid("You can't add yourself.");
  if (me.friends.has(other)) throw conflict("You're already friends.");
  if (me.asked.has(other)) throw conflict("You've already sent them a request.");
  // Comes before the look at the other's settings: somebody who takes no requests but has sent one
  // themselves still gets their friend.
  if (other.asked.has(me)) {
    befriend(world, me, other);
    return "accepted";
  }
  if (other.settings.friendRequests === "nobody") throw forbidden("They aren't taking requests.");
  me.asked.set(other, world.clock.stamp());
  tell(world, me, other);
  return "pending";
}

const NO_REQUEST = "That request is no longer there.";

export function acceptFriendship(world: World, me: Person, other: Person): void {
  if (!other.asked.has(me)) throw notFound(NO_REQUEST);
  befriend(world, me, other);
}

/** Declines the other's request, or takes one's own back. */
export function dropRequest(world: World, me: Person, other: Person): void {
  // Deleting is also the test. The other's request is tried first, and one's own is touched only
  // when there was none; it refuses when neither existed.
  if (!other.asked.delete(me) && !me.asked.delete(other)) throw notFound(NO_REQUEST);
  tell(world, me, other);
}

export function block(world: World, me: Person, other: Person): void {
  if (other === me) throw invalid("You can't block yourself.");
  // Ends the friendship and any requests in both directions before the block is noted. The block
  // is kept only with the blocker, and areApart looks at both sides.
  tie(me, other, null);
  me.blocked.set(other, world.clock.stamp());
  tellOfFriend(world, me, other);
}

/**
 * Lifts the block but doesn't bring the friendship back. Only the one who unblocks is told, and
 * nothing happens if there was no block.
 */
export function unblock(world: World, me: Person, other: Person): void {
  if (me.blocked.delete(other)) tell(world, me);
}

/** Switching a bell on ends the mode in which none rings. */
export function setOnlineAlert(world: World, me: Person, friend: Person, on: boolean) {
  if (!me.friends.has(friend)) throw notFound("You're not friends.");
  me.onlineAlerts[on ? "add" : "delete"](friend);
  // Without this the new alert would stay silent under "none". Switching one off leaves the mode
  // as it is.
  if (on && me.settings.onlineAlertsMode === "none") me.settings.onlineAlertsMode = "selected";
  push(world, me, "friends:changed");
  return me.settings.onlineAlertsMode;
}

/** Says nothing of whether the address has an account. */
export function inviteByMail(world: World, me: Person, address: string): void {
  refuseRestricted(me);
  if (!isEmail(address.trim())) throw invalid("That doesn't look like an email address.");
  // When somebody is found for the address, no mail goes out, but the call returns just as it does
  // otherwise.
  if (!findPerson(world, address.trim())) {
    sendMail(world, { to: me, by: "email", kind: "invite", address: address.trim() });
  }
}
