/*
 * Shows the person's avatar and username in a card, with a lock where other rows have a button.
 */
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Item } from "../../foundation/rows/Item";
import { Card } from "../../foundation/rows/Section";
import { LockIcon } from "../icons";
import styles from "./UsernameCard.module.css";

/**
 * Used twice on the lock: as its name for screen readers and as the tooltip for the mouse.
 */
const WHY_LOCKED = "Usernames can't be changed";

export const UsernameCard = ({ me }: { me: User }) => (
  <Card>
    <Item
      badge={
        <Avatar mine size={48} id={me.id} name={me.displayName} avatarVersion={me.avatarVersion} />
      }
      name={`@${me.username}`}
      actions={
        <span role="img" aria-label={WHY_LOCKED} title={WHY_LOCKED} className={styles.lock}>
          <LockIcon />
        </span>
      }
    >
      <p>Your username is permanent, so friends can always find you.</p>
    </Item>
  </Card>
);
