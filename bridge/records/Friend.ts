import {
  anyOf,
  count,
  flag,
  id,
  ifList,
  listOf,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  timeOrLongAgo,
} from "../shape";
import { type Presence, presence } from "./Presence";
import { type User, user } from "./User";

/** A person on any of the four lists. */
export interface Friend extends User {
  /** When the friendship began, the request was sent or the person was blocked. */
  since: string;
  presence: Presence | null;
  /** Friends only: tell me when they come online. */
  onlineAlert?: boolean;
}

export interface FriendLists {
  friends: Friend[];
  /** Requests to me. */
  incoming: Friend[];
  outgoing: Friend[];
  blocked: Friend[];
}

export type Relationship = "none" | "outgoing" | "incoming" | "friends";

/** Somebody whom a search has found. */
export interface PersonResult extends User {
  relationship: Relationship;
}

/** One's own invite link. */
export interface FriendLink {
  code: string;
  /** How many people came through it. */
  joined: number;
}

export interface FriendLinkPreview {
  /** The link's owner. */
  user: User;
  relationship: Relationship | "self";
}

export const friend = shape<Friend>({
  ...user.fields,
  since: timeOrLongAgo,
  presence: orNull(presence),
  onlineAlert: optional(flag),
});

export const friendLists = shape<FriendLists>({
  friends: ifList(listOf(friend)),
  incoming: listOf(friend),
  outgoing: listOf(friend),
  blocked: listOf(friend),
});

const relationship = oneOf("none", "outgoing", "incoming", "friends");

export const personResult = shape<PersonResult>({
  ...user.fields,
  relationship: or(relationship, "none"),
});

export const friendLink = shape<FriendLink>({ code: id, joined: count });

export const friendLinkPreview = shape<FriendLinkPreview>({
  user,
  relationship: or(anyOf(relationship, oneOf("self")), "none"),
});
