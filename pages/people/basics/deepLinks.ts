import { useEffect } from "react";
import { create } from "zustand";
import type { DeepLink } from "../../../bridge/records/DeepLink";
import type { User } from "../../../bridge/records/User";

/** At most one link waits, until the first screen that can open it takes it. */
const store = create<{ pending: DeepLink | null }>(() => ({ pending: null }));

/** The person whose link a new account signed up with, for one hand-over. */
let joinedWith: User | null = null;

export const pushDeepLink = (link: DeepLink) => store.setState({ pending: link });

export const peekDeepLink = () => store.getState().pending;

export function takeDeepLink(): DeepLink | null {
  const link = peekDeepLink();
  if (link) store.setState({ pending: null });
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
