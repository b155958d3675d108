import { Badge } from "../../foundation/controls/Badge";
import { FriendsIcon } from "../../foundation/icons/people";
import { useFriends } from "../../people/basics/friends";
import { showFriends } from "../state/place";
import { Tab } from "./Tab";

export function FriendsTab() {
  const incomingCount = useFriends(({ lists }) => lists?.incoming.length);
  return (
    <Tab page="friends" onClick={() => showFriends(incomingCount ? "pending" : "all")}>
      <FriendsIcon />
      Friends <Badge count={incomingCount} label={`${incomingCount} friend requests`} />
    </Tab>
  );
}
