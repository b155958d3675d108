import type { FriendLiveStream } from "../../../bridge/records/FriendLiveStream";
import { useLoaded } from "../../foundation/useLoaded";
import { closeLiveAlert, joinedCall, useLiveAlert, watchTogether } from "../state/liveAlerts";
import { closeCards } from "./leaveForChat";

const loadCard = () => import("../../calls/live/FriendLiveCard");

function watch(stream: FriendLiveStream): Promise<void> {
  if (joinedCall()) closeCards();
  return watchTogether(stream);
}

/** A friend who has just gone live on another site. */
export function FriendLive() {
  const alert = useLiveAlert((state) => state.alert);
  const { FriendLiveCard } = useLoaded(loadCard, alert !== null);
  if (!alert || !FriendLiveCard) return null;
  const { friend, stream, problem, number } = alert;
  return (
    <FriendLiveCard
      key={number}
      friend={friend}
      stream={stream}
      problem={problem}
      onWatch={() => watch(stream)}
      onClose={closeLiveAlert}
    />
  );
}
