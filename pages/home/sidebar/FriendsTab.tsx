import { Badge } from "../../foundation/controls/Badge";
import { FriendsIcon } from "../../foundation/icons/people";
import { useFriends } from "../../people/basics/friends";
import { showFriends } from "../state/place";
import { Tab } from "./Tab";

export function FriendsTab() {
  const incomingCount = useFriends(({ lists }) => lists?.incoming.length ?? 0);
  return (
    <Tab page="friends" onClick={() => showFriends(incomingCount > 0 ? "pending" : "all")}>
      <FriendsIcon />
      Friends{" "}
      {incomingCount > 0 && (
        <Badge label={`${incomingCount} friend requests`}>{incomingCount}</Badge>
      )}
    </Tab>
  );
}
