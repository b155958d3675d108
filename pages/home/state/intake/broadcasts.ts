// Friends who go live in the app.
import type { RichNotification } from "../../../../bridge/records/NotificationRequest";
import type { LiveBroadcast, SocialState } from "../../../../bridge/records/SocialState";
import { shouldNotify } from "../../../desktop/basics/gate";
import { notify } from "../../../desktop/basics/notify";
import { perSession } from "../../../foundation/answers/session";
import { useFriends } from "../../../people/basics/friends";
import { startSocialSync } from "../../../people/basics/social";
import type { Press } from "../../features/feature";
import { closeBroadcast, leaveFor, openBroadcast, usePlace } from "../place";

const RICH: RichNotification = {
  kind: "live",
  attribution: "Nimbro · Go live",
  hero: true,
  buttons: [
    { id: "watch", label: "Watch", style: "success" },
    { id: "not-now", label: "Not now" },
  ],
};

const seen = perSession((): { keys?: ReadonlySet<string> } => ({}));

const keyOf = ({ userId, startedAt }: LiveBroadcast) => `${userId}:${startedAt}`;

function notifyLive({ userId, title }: LiveBroadcast): void {
  const friend = useFriends.getState().friendsById.get(userId);
  if (!friend) return;
  const request = {
    key: `golive:${userId}`,
    conversationId: null,
    title: `${friend.displayName} went live on Nimbro`,
    body: title || "Tap to watch",
    rich: RICH,
  };
  void notify(request, friend);
}

/** For each state from the server. Those in the first were live before I came, and are no news. */
function announceBroadcasts({ broadcasts }: SocialState): void {
  const before = seen().keys;
  seen().keys = new Set(broadcasts.map(keyOf));
  if (!before || !shouldNotify()) return;
  for (const broadcast of broadcasts) {
    if (broadcast.notified !== false && !before.has(keyOf(broadcast))) notifyLive(broadcast);
  }
}

export const startBroadcasts = () => startSocialSync(announceBroadcasts);

/** Closes the broadcast of whoever is no friend any more. An old notification can open one too. */
export function startLeavingStrangers(): () => void {
  function look(): void {
    const { broadcast } = usePlace.getState();
    const { lists, friendsById } = useFriends.getState();
    if (broadcast && lists && !friendsById.has(broadcast.userId)) closeBroadcast();
  }
  const ends = [useFriends.subscribe(look), usePlace.subscribe(look)];
  return () => {
    for (const end of ends) end();
  };
}

export function takeBroadcastPress({ kind, id, button }: Press): boolean {
  if (kind !== "golive") return false;
  if (!button || button === "watch") leaveFor(() => openBroadcast(id));
  return true;
}
