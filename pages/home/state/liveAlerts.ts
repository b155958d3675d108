// Friends who go live on a streaming site.
import type { AppEventOf } from "../../../bridge/records/AppEvent";
import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import type { ToastButton } from "../../../bridge/records/NotificationRequest";
import type { User } from "../../../bridge/records/User";
import { putOnVideo } from "../../calls/basics/putOnVideo";
import { useCalls } from "../../calls/basics/store";
import { notificationsAllowed, shouldNotify } from "../../desktop/basics/gate";
import { notify } from "../../desktop/basics/notify";
import { sessionStore } from "../../foundation/answers/session";
import { clearTheWay } from "../../foundation/layers/ways";
import { headerUrl } from "../../foundation/mediaAddresses";
import { playSound } from "../../foundation/sounds/playback";
import { useFriends } from "../../people/basics/friends";
import {
  friendLive,
  noteFriendLive,
  SITE_LOOK,
  setLiveAlertsMuted,
  streamLine,
} from "../../people/basics/friendsLive";
import { firstName } from "../../people/basics/names";
import type { Press } from "../features/feature";
import { openChat } from "./place";

interface LiveAlert {
  stream: FriendLiveStream;
  friend: User;
  /** Of watching it together. */
  problem: string | null;
  /** No two alerts have the same. */
  number: number;
}

let alerts = 0;

/** The newest. */
export const useLiveAlert = sessionStore(() => ({ alert: null as LiveAlert | null }));

export const closeLiveAlert = () => useLiveAlert.setState({ alert: null });

/** The call in which a stream could be watched together. */
const joinedCall = () => {
  const { current } = useCalls.getState();
  return current?.phase === "connected" && current.call ? current : null;
};

function notifyOf({ stream, friend }: LiveAlert, headerVersion: string | null): void {
  const site = SITE_LOOK[stream.source].name;
  const name = firstName(friend);
  const buttons: ToastButton[] = [
    { id: "open", label: `Open on ${site}` },
    { id: "mute-live", label: `Mute ${name}'s live alerts` },
  ];
  if (joinedCall()) buttons.unshift({ id: "watch", label: "Watch together", style: "success" });
  const request = {
    key: `live:${friend.id}`,
    conversationId: null,
    title: `${friend.displayName} went live on ${site}`,
    body: streamLine(stream, friend),
    rich: { kind: "live", attribution: `Nimbro · ${site}`, hero: true, buttons } as const,
  };
  void notify(request, friend, headerVersion && headerUrl(friend.id, headerVersion));
}

export function onFriendLive(event: AppEventOf<"friend:live">): void {
  noteFriendLive(event);
  const friend = useFriends.getState().friendsById.get(event.userId);
  if (!event.live || !event.alert || !friend || !notificationsAllowed()) return;
  playSound("friendOnline");
  const alert = { stream: event.live, friend, problem: null, number: ++alerts };
  useLiveAlert.setState({ alert });
  if (shouldNotify()) notifyOf(alert, event.headerVersion);
}

/** Outside, in the system's browser. */
const openStream = ({ url }: FriendLiveStream) => void window.open(url);

/** For everybody in the call; without one it opens outside. */
export async function watchTogether(stream: FriendLiveStream): Promise<void> {
  const current = joinedCall();
  if (!current?.call) return openStream(stream);
  clearTheWay(() => {
    if (current.chat.kind !== "nebula") openChat(current.conversationId);
  });
  const result = await putOnVideo(current.call.id, stream.url, "everyone");
  const { alert } = useLiveAlert.getState();
  if (!result || alert?.stream !== stream) return;
  useLiveAlert.setState({ alert: result.ok ? null : { ...alert, problem: result.message } });
}

export function takeStreamPress({ kind, id, button }: Press): boolean {
  if (kind !== "live") return false;
  if (button === "mute-live") void setLiveAlertsMuted(id, true);
  const stream = friendLive(id);
  if (stream && button === "watch") void watchTogether(stream);
  if (stream && button === "open") openStream(stream);
  return true;
}
