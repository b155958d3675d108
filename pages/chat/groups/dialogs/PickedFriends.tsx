/*
 * Shows the picked friends as a row of chips, each a button that takes its friend out again. The
 * list keeps no state: a press hands the friend's id to onRemove, and the chip goes when the
 * parent passes a shorter list.
 */
import { memo } from "react";
import type { Friend } from "../../../../bridge/records/Friend";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import styles from "./PickedFriends.module.css";

interface Props {
  /** In the order in which they were picked. */
  friends: readonly Friend[];
  onRemove: (id: string) => void;
}

export function PickedFriends({ friends, onRemove }: Props) {
  return (
    <ul className={styles.picked} aria-label="Picked">
      {friends.map((friend) => (
        <PickedFriend key={friend.id} friend={friend} onRemove={onRemove} />
      ))}
    </ul>
  );
}

/**
 * The memo spares a chip when another is added or removed. It needs friend and onRemove to keep
 * their identity, so the list passes onRemove on as it is and the id is added inside the chip.
 */
const PickedFriend = memo(function PickedFriend(props: {
  friend: Friend;
  onRemove: (id: string) => void;
}) {
  const { friend, onRemove } = props;
  const { id, displayName, avatarVersion } = friend;
  return (
    <li>
      <button type="button" onClick={() => onRemove(id)}>
        {/* A label on the button itself would have to contain the initials. */}
        <span role="img" aria-label="Remove" className={styles.cross}>
          <CloseIcon size={12} />
        </span>{" "}
        <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={22} />
        <span className={styles.name}>
          <EmojiText text={displayName} />
        </span>
      </button>
    </li>
  );
});
