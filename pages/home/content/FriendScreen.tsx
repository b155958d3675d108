import { useLoaded } from "../../foundation/useLoaded";
import { useFriends } from "../../people/basics/friends";
import { type Place, stopWatching } from "../state/place";

const loadViewer = () => import("../../calls/live/BroadcastViewer");

/** The friend whom I watch, once my friends are known. */
export function FriendScreen({ watching }: { watching: NonNullable<Place["watching"]> }) {
  const person = useFriends(({ friendsById }) => friendsById.get(watching.userId));
  const { BroadcastViewer } = useLoaded(loadViewer, true);
  if (!person || !BroadcastViewer) return <div aria-busy />;
  return (
    <BroadcastViewer key={person.id} person={person} request={watching} onClose={stopWatching} />
  );
}
