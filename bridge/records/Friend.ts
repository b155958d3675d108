import type { Presence } from "./Presence";
import type { User } from "./User";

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
