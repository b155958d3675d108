// Which friends are live on a streaming site, and whose live alerts I have muted.
import { requestAs } from "../../../bridge/answers";
import type { AppEventOf } from "../../../bridge/records/AppEvent";
import { type FriendLiveStream, friendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { User } from "../../../bridge/records/User";
import { id, listOf, shape } from "../../../bridge/shape";
import { reuseMap } from "../../foundation/answers/reuse";
import { serverCopy } from "../../foundation/answers/serverCopy";
import { sessionStore } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { firstName } from "./names";

/** The sites' own colours, the same by day and by night. */
export const SITE_LOOK = {
  twitch: { name: "Twitch", color: "#6f3fd1", ink: "#ffffff", badge: "TWITCH" },
  kick: { name: "Kick", color: "#1f7a3a", ink: "#ffffff", badge: "KICK" },
  steam: { name: "Steam", color: "#1b2838", ink: "#ffffff", badge: "STEAM" },
} as const;

/** What a stream is about. Empty when nobody has said. */
export const streamFacts = ({ title, game }: Pick<FriendLiveStream, "title" | "game">) =>
  [title, game].filter(Boolean).join(" · ");

/** The same, or whom one would watch. */
export const streamLine = (stream: FriendLiveStream, friend: User) =>
  streamFacts(stream) || `Watch ${firstName(friend)} on ${SITE_LOOK[stream.source].name}`;

interface FriendsLive {
  /** One stream a friend, by their id. */
  streams: ReadonlyMap<string, FriendLiveStream>;
  muted: ReadonlySet<string>;
}

export const useFriendsLive = sessionStore<FriendsLive>(() => ({
  streams: new Map(),
  muted: new Set(),
}));

export const useFriendLive = (userId: string | undefined) =>
  useFriendsLive(({ streams }) => (userId ? streams.get(userId) : undefined));

export const friendLive = (userId: string) => useFriendsLive.getState().streams.get(userId) ?? null;

/** Twitch wins where somebody is live on both sites. */
function onePerFriend(streams: readonly FriendLiveStream[]): Map<string, FriendLiveStream> {
  const chosen = new Map<string, FriendLiveStream>();
  for (const stream of streams) {
    if (stream.source === "twitch" || !chosen.has(stream.userId)) chosen.set(stream.userId, stream);
  }
  return chosen;
}

function withEvent({ userId, source, showLive, live }: AppEventOf<"friend:live">) {
  return (state: FriendsLive): FriendsLive => {
    const shown = showLive ? live : null;
    if (!shown && state.streams.get(userId)?.source !== source) return state;
    const streams = new Map(state.streams);
    if (shown) streams.set(userId, shown);
    else streams.delete(userId);
    return { ...state, streams };
  };
}

function withMuted(userId: string, on: boolean) {
  return (state: FriendsLive): FriendsLive => {
    const muted = new Set(state.muted);
    if (on) muted.add(userId);
    else muted.delete(userId);
    return { ...state, muted };
  };
}

interface Answer {
  streams: FriendLiveStream[];
  mutedLive: string[];
}

const cleanAnswer = shape<Answer>({ streams: listOf(friendLiveStream), mutedLive: listOf(id) });

const friendsLive = serverCopy(useFriendsLive, {
  ask: () => requestAs(cleanAnswer, nimbro.tools.request, "GET", "/connections/friends-live"),
  take: (old, { streams, mutedLive }) => ({
    streams: reuseMap(old.streams, onePerFriend(streams)),
    muted: new Set(mutedLive),
  }),
});

export const refreshFriendsLive = friendsLive.load;

export const noteFriendLive = (event: AppEventOf<"friend:live">) =>
  friendsLive.hear(withEvent(event));

const muteLiveAlerts = (userId: string, muted: boolean) =>
  nimbro.tools.request("PUT", `/connections/muted-live/${userId}`, { muted });

/** Answers what went wrong, if anything did. */
export async function setLiveAlertsMuted(userId: string, on: boolean): Promise<string | null> {
  const result = await friendsLive.change(userId, {
    show: withMuted(userId, on),
    send: () => muteLiveAlerts(userId, on),
  });
  return result && !result.ok ? result.message : null;
}
