// Which friends are live on a streaming site, and whose live alerts I have muted.
import { create } from "zustand";
import type { AppEventOf } from "../../../bridge/records/AppEvent";
import { CHANNEL_PAGES, type FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import { nimbro } from "../../foundation/bridge";
import { reuseMap } from "../../foundation/reuse";

/** The sites' own colours, the same by day and by night. */
export const SITE_LOOK = {
  twitch: { name: "Twitch", color: "#6f3fd1", ink: "#ffffff", badge: "TWITCH" },
  kick: { name: "Kick", color: "#1f7a3a", ink: "#ffffff", badge: "KICK" },
  steam: { name: "Steam", color: "#1b2838", ink: "#ffffff", badge: "STEAM" },
} as const;

interface FriendsLive {
  /** One stream a friend, by their id. */
  streams: ReadonlyMap<string, FriendLiveStream>;
  muted: ReadonlySet<string>;
}

export const useFriendsLive = create<FriendsLive>(() => ({ streams: new Map(), muted: new Set() }));

export const useFriendLive = (userId: string | undefined) =>
  useFriendsLive(({ streams }) => (userId ? streams.get(userId) : undefined));

export const friendLive = (userId: string) => useFriendsLive.getState().streams.get(userId) ?? null;

export const liveAlertsMuted = (userId: string) => useFriendsLive.getState().muted.has(userId);

/** Nothing but a plain channel page is ever opened from a stream. */
export const isStreamPage = (url: string) =>
  Object.values(CHANNEL_PAGES).some((page) => page.test(url));

/** Counts the clearings: an answer from before one is another user's. */
let generation = 0;

export function clearFriendsLive(): void {
  generation++;
  useFriendsLive.setState(useFriendsLive.getInitialState());
}

/** Twitch wins where somebody is live on both sites. */
function onePerFriend(streams: readonly FriendLiveStream[]): Map<string, FriendLiveStream> {
  const chosen = new Map<string, FriendLiveStream>();
  for (const stream of streams) {
    if (stream.source === "twitch" || !chosen.has(stream.userId)) chosen.set(stream.userId, stream);
  }
  return chosen;
}

/** Never fails: what is known stays when there is no answer. */
export async function refreshFriendsLive(): Promise<void> {
  const asked = generation;
  const result = await nimbro.tools.request("GET", "/connections/friends-live").catch(() => null);
  if (!result?.ok || asked !== generation) return;
  const answer = result.data as { streams?: FriendLiveStream[]; mutedLive?: string[] } | null;
  useFriendsLive.setState(({ streams }) => ({
    streams: reuseMap(streams, onePerFriend(answer?.streams ?? [])),
    muted: new Set(answer?.mutedLive),
  }));
}

export function noteFriendLive(event: AppEventOf<"friend:live">): void {
  const { userId, source, showLive } = event;
  const live = showLive ? event.live : null;
  if (!live && friendLive(userId)?.source !== source) return;
  const streams = new Map(useFriendsLive.getState().streams);
  if (live) streams.set(userId, live);
  else streams.delete(userId);
  useFriendsLive.setState({ streams });
}

const muteLiveAlerts = (userId: string, muted: boolean) =>
  nimbro.tools.request("PUT", `/connections/muted-live/${userId}`, { muted });

/** Answers what went wrong, if anything did. */
export async function setLiveAlertsMuted(userId: string, on: boolean): Promise<string | null> {
  const asked = generation;
  const result = await muteLiveAlerts(userId, on);
  if (!result.ok) return result.message;
  if (asked !== generation) return null;
  const muted = new Set(useFriendsLive.getState().muted);
  if (on) muted.add(userId);
  else muted.delete(userId);
  useFriendsLive.setState({ muted });
  return null;
}
