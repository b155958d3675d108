/*
 * Types what signing up sends and gets back, and builds readers for two smaller answers: a friend
 * link's owner and a username check.
 */
import { flag, optional, shape, text, textUpTo } from "../shape";
import type { SignedInUser, User } from "./User";

export interface RegisterRequest {
  email: string;
  username: string;
  displayName: string;
  password: string;
  /** Year, month and day: "1999-12-31". */
  birthday: string;
  acceptTerms: boolean;
  inviteCode?: string;
  /** The code of the friend link that brought the person here. */
  friendLink?: string;
}

/**
 * Check `ok` first: `user` exists only on success, `fields` only on failure.
 */
export type RegisterResult =
  | { ok: true; user: SignedInUser; linkedFriend?: User }
  | { ok: false; fields: Record<string, string>; message?: string };

export const SIGNUP_MODES = ["open", "invite", "closed"] as const;
export type SignupMode = (typeof SIGNUP_MODES)[number];

export interface UsernameCheck {
  available: boolean;
  reason?: string;
}

export type FriendLinkOwner = Pick<User, "displayName" | "username">;

export const friendLinkOwner = shape<FriendLinkOwner>({
  displayName: textUpTo(64),
  username: textUpTo(40),
});

/**
 * `available` has no fallback, so an answer without a readable flag doesn't pass as a no.
 */
export const usernameCheck = shape<UsernameCheck>({ available: flag, reason: optional(text) });
