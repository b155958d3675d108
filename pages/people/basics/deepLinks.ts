import { useEffect } from "react";
import { create } from "zustand";
import type { DeepLink } from "../../../bridge/records/DeepLink";
import type { User } from "../../../bridge/records/User";

interface Waiting {
  link: DeepLink;
  /** Whose main screen had opened it when it ended. Nobody else may. */
  userId?: string;
}

/**
 * At most one link waits, until the first screen that can open it takes it. The page's history keeps
 * it over a reload, with which a pause ends.
 */
const store = create<{ pending: Waiting | null }>(() => ({ pending: history.state }));

function setPending(pending: Waiting | null): void {
  history.replaceState(pending, "");
  store.setState({ pending });
}

/** The person whose link a new account signed up with, for one hand-over. */
let joinedWith: User | null = null;

export const pushDeepLink = (link: DeepLink, userId?: string) => setPending({ link, userId });

export function peekDeepLink(userId?: string): DeepLink | null {
  const { pending } = store.getState();
  return pending && (!pending.userId || pending.userId === userId) ? pending.link : null;
}

export function takeDeepLink(userId?: string): DeepLink | null {
  const link = peekDeepLink(userId);
  if (link) setPending(null);
  return link;
}

export function noteJoinedWith(user: User | null): void {
  joinedWith = user;
  store.setState({});
}

export function takeJoinedWith(): User | null {
  const user = joinedWith;
  joinedWith = null;
  return user;
}

/** Calls `onChange` at once and after every change, until its end. */
export function watchDeepLinks(onChange: () => void): () => void {
  const stop = store.subscribe(() => onChange());
  onChange();
  return stop;
}

/** As `watchDeepLinks`; a new function is called at once again. */
export function useDeepLinks(onChange: () => void): void {
  useEffect(() => watchDeepLinks(onChange), [onChange]);
}
