import { useLoaded } from "../../foundation/useLoaded";
import { closeLiveAlert, useLiveAlert, watchTogether } from "../state/liveAlerts";

const loadCard = () => import("../../calls/live/FriendLiveCard");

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
      onWatch={() => watchTogether(stream)}
      onClose={closeLiveAlert}
    />
  );
}
