import type { Friend } from "../../../../bridge/records/Friend";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { PersonWords } from "../../../people/basics/PersonWords";
import { openChatWith } from "../state/chats";
import { useFriendsPlaying } from "../state/friends";
import styles from "./ChatList.module.css";

const FRIENDS_MAX = 6;

function FriendRow({ friend }: { friend: Friend }) {
  const { id, displayName, avatarVersion, presence } = friend;
  const [busy, run] = useBusy();
  return (
    <li className={styles.friend}>
      <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={36} />
      <PersonWords person={friend} line={`Playing ${presence?.activity?.name}`} />
      <Button
        small
        look="quiet"
        aria-busy={busy}
        disabled={busy}
        onMouseDown={keepFocus}
        onClick={() => run(() => openChatWith(id))}
      >
        Message
      </Button>
    </li>
  );
}

export function FriendsPlaying() {
  const friends = useFriendsPlaying();
  if (friends.length === 0) return null;
  return (
    <>
      <h2 className={styles.head}>Friends playing now</h2>
      <ul>
        {friends.slice(0, FRIENDS_MAX).map((friend) => (
          <FriendRow key={friend.id} friend={friend} />
        ))}
      </ul>
    </>
  );
}
