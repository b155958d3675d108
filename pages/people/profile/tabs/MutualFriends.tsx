/*
 * Lists the friends that the viewer shares with somebody, each with a face, a username and a
 * button to their profile. The answer comes from useMutuals, and TabList shows it or says why
 * there is nothing to show.
 */
import type { User } from "../../../../bridge/records/User";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { useMutuals } from "./mutuals";
import { TabList } from "./TabList";
import { TabRow } from "./TabRow";

interface Props {
  userId: string;
  /**
   * Gets the friend's whole record as the list holds it, not just the id.
   */
  onViewPerson: (person: User) => void;
}

/** The friends that I have in common with somebody. */
export const MutualFriends = (props: Props) => <List key={props.userId} {...props} />;

function List({ userId, onViewPerson }: Props) {
  // The row itself gets no onPress, since a button can't hold another button. Each button reads
  // "Profile", so its label adds the friend's name to tell them apart.
  return (
    <TabList
      answer={useMutuals(userId)}
      itemsOf={({ friends }) => friends}
      none="No friends in common yet."
      note="Only friends you both have. Nobody sees someone’s whole friend list."
    >
      {(friend) => (
        <TabRow
          key={friend.id}
          mark={
            <Avatar
              id={friend.id}
              name={friend.displayName}
              avatarVersion={friend.avatarVersion}
              size={40}
            />
          }
          title={friend.displayName}
          line={`@${friend.username}`}
        >
          <Button
            look="quiet"
            small
            aria-label={`Profile: ${friend.displayName}`}
            onClick={() => onViewPerson(friend)}
          >
            Profile
          </Button>
        </TabRow>
      )}
    </TabList>
  );
}
