import { useLoaded } from "../../foundation/useLoaded";
import { useFriends } from "../../people/basics/friends";
import { closeBroadcast, type Place } from "../state/place";

const loadViewer = () => import("../../calls/live/BroadcastViewer");

/** The friend whom I watch, once my friends are known. */
export function FriendBroadcast({ broadcast }: { broadcast: NonNullable<Place["broadcast"]> }) {
  const person = useFriends(({ friendsById }) => friendsById.get(broadcast.userId));
  const { BroadcastViewer } = useLoaded(loadViewer, true);
  if (!person || !BroadcastViewer) return <div aria-busy />;
  return (
    <BroadcastViewer key={person.id} person={person} request={broadcast} onClose={closeBroadcast} />
  );
}
