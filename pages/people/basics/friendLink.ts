// My own invite link: whoever opens it becomes my friend at once.
import { useEffect } from "react";
import type { FriendLink } from "../../../bridge/records/Friend";
import { serverCopy } from "../../foundation/answers/serverCopy";
import { perSession, sessionStore } from "../../foundation/answers/session";
import { mayPass, tryLater } from "../../foundation/answers/tryLater";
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

const useStore = sessionStore<FriendLinkState>(() => ({
  link: null,
  problem: null,
  loading: false,
}));

const myLink = serverCopy(
  { getState: () => useStore.getState().link, setState: (link) => useStore.setState({ link }) },
  {
    ask: () => nimbro.friends.myLink(),
    take: (_, link: FriendLink): FriendLink | null => link,
    onAnswer(answer) {
      useStore.setState({ problem: answer.ok ? null : answer.message, loading: false });
      if (!answer.ok && mayPass(answer)) tryLater("my link", myLink.load);
    },
  },
);

/** Whoever comes through the link is counted. */
const ARRIVALS = new Set(["friend:joined", "friend:linked"]);

const followArrivals = perSession((ended) => {
  const stop = nimbro.onEvent(({ type }) => {
    if (ARRIVALS.has(type)) void myLink.load();
  });
  ended.addEventListener("abort", stop);
});

/** Unless the link is there or on its way. */
export async function loadFriendLink(): Promise<void> {
  followArrivals();
  const { link, loading } = useStore.getState();
  if (link || loading) return;
  useStore.setState({ loading: true });
  await myLink.load();
}

/** Replaces the code. Answers why that failed, or null. */
export async function resetFriendLink(): Promise<string | null> {
  let fresh: FriendLink | null = null;
  const result = await myLink.change("code", {
    // Whatever has been loaded meanwhile, the old one leads nowhere.
    show: (link) => fresh ?? link,
    async send() {
      const answer = await nimbro.friends.resetLink();
      if (answer.ok) fresh = answer.data;
      return answer;
    },
  });
  return result && !result.ok ? result.message : null;
}

export function useFriendLink(): FriendLinkState {
  useEffect(() => void loadFriendLink(), []);
  return useStore();
}
