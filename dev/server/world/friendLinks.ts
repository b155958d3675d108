/*
 * Makes two people friends through a personal link, without a request in between. A code is first
 * resolved to its owner by linkOwner, which is also where people who are kept apart are refused;
 * the owner then goes to the preview or to followLink. The code and the count of those who came by
 * it live on the owner.
 */
import type { FriendLink, FriendLinkPreview } from "../../../bridge/records/Friend";
import { areApart, refuseRestricted, relationshipOf, tie } from "./friends";
import { findLinkOwner, newFriendLink, type Person, userOf } from "./people";
import { invalid, notFound } from "./refusal";
import { push, pushToAll } from "./sessions";
import type { World } from "./world";

export const linkOf = (me: Person): FriendLink => ({
  code: me.friendLink,
  joined: me.friendLinkJoins,
});

export function resetLink(me: Person): FriendLink {
  me.friendLink = newFriendLink(me.username);
  // The count belongs to the current code, so it starts again with a new one.
  me.friendLinkJoins = 0;
  return linkOf(me);
}

export function linkOwner(world: World, me: Person, code: string): Person {
  const owner = findLinkOwner(world, code);
  // People kept apart get the same answer as for an unknown code, so a block doesn't show.
  if (!owner || areApart(me, owner)) throw notFound("This invite link doesn't work anymore.");
  return owner;
}

export const previewLink = (me: Person, owner: Person): FriendLinkPreview => ({
  user: userOf(owner, me),
  relationship: owner === me ? "self" : relationshipOf(me, owner),
});

/** The owner hears "friend:joined" of somebody who came to Nimbro by the link. */
export function followLink(
  world: World,
  me: Person,
  owner: Person,
  event: "friend:linked" | "friend:joined" = "friend:linked",
): FriendLinkPreview {
  refuseRestricted(me);
  if (owner === me) throw invalid("That's your own link.");
  // Following the link again as a friend just gives the preview: the count doesn't rise and nobody
  // is told twice.
  if (!me.friends.has(owner)) {
    tie(me, owner, world.clock.stamp());
    owner.friendLinkJoins += 1;
    push(world, owner, event, { user: userOf(me, owner) });
    push(world, me, "friends:changed");
    pushToAll(world, [me, owner], "social:changed");
  }
  return previewLink(me, owner);
}
