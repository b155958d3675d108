// My own invite link: whoever opens it becomes my friend at once.
import { useEffect } from "react";
import { create } from "zustand";
import type { FriendLink } from "../../../bridge/records/Friend";
import { nimbro } from "../../foundation/bridge";
import { SITE_URL } from "../../foundation/site";

export const FRIEND_LINK_PITCH =
  "Send your invite link. You'll automatically be friends as soon as they join.";

/** The short form, for showing. */
export const friendLinkText = (code: string) => `${new URL(SITE_URL).host}/i/${code}`;

export const friendLinkUrl = (code: string) => `https://${friendLinkText(code)}`;

export function friendLinkJoinedLine(joined: number): string {
  if (joined <= 0) return "New link. Nobody has used it yet.";
  return `${joined} ${joined === 1 ? "friend" : "friends"} joined from your link`;
}

interface FriendLinkState {
  link: FriendLink | null;
  /** Why the last load failed. */
  problem: string | null;
  loading: boolean;
}

const NOTHING: FriendLinkState = { link: null, problem: null, loading: false };

const store = create(() => NOTHING);

/** Whose link the store holds. An answer that an earlier owner asked for is dropped. */
let owner: { userId: string; stopWatching: () => void } | null = null;

export function forgetFriendLink(): void {
  owner?.stopWatching();
  owner = null;
  store.setState(NOTHING);
}

function changeOwner(userId: string): void {
  forgetFriendLink();
  const stopWatching = nimbro.onEvent(({ type }) => {
    if (type === "friend:joined" || type === "friend:linked") void loadFriendLink(userId, true);
  });
  owner = { userId, stopWatching };
}

/** Once per user, unless forced. A load that fails leaves the link that was there. */
export async function loadFriendLink(userId: string, force = false): Promise<void> {
  if (owner?.userId !== userId) changeOwner(userId);
  const { link, loading } = store.getState();
  if (loading || (link && !force)) return;

  const asker = owner;
  store.setState({ loading: true });
  const result = await nimbro.friends.myLink();
  if (asker !== owner) return;
  const outcome = result.ok ? { link: result.data, problem: null } : { problem: result.message };
  store.setState({ ...outcome, loading: false });
}

/** Replaces the code. Answers why that failed, or null. */
export async function resetFriendLink(): Promise<string | null> {
  const asker = owner;
  const result = await nimbro.friends.resetLink();
  if (!result.ok) return result.message;
  if (asker === owner) store.setState({ link: result.data, problem: null });
  return null;
}

export function useFriendLink(userId: string, enabled = true): FriendLinkState {
  useEffect(() => {
    if (enabled) void loadFriendLink(userId);
  }, [userId, enabled]);
  return store((state) => (owner?.userId === userId ? state : NOTHING));
}
