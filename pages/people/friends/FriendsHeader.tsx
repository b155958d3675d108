/*
 * Draws the Friends title bar: the title, a button for each filter, and the way to add a friend.
 * The parent owns the chosen filter: a press reports an id through onFilter, and a button shows as
 * pressed once that id comes back as the filter prop. The count of incoming requests and the
 * account's restriction are read from stores.
 */
import { Badge } from "../../foundation/controls/Badge";
import { FriendsIcon } from "../../foundation/icons/people";
import { FILTERS, type FriendFilter } from "../basics/friendFilters";
import { useFriends } from "../basics/friends";
import { useMyAccount } from "../basics/myAccount";
import { AddFriendButton } from "./AddFriendButton";
import type { FriendActions } from "./FriendActions";
import styles from "./FriendsHeader.module.css";

interface Props extends Pick<FriendActions, "onAdd"> {
  filter: FriendFilter;
  onFilter: (filter: FriendFilter) => void;
}

export function FriendsHeader({ filter, onFilter, onAdd }: Props) {
  // Undefined until the lists have loaded. Selecting just the number keeps other changes to the
  // lists from redrawing the header.
  const incomingCount = useFriends(({ lists }) => lists?.incoming.length);
  // A restricted account gets a line of text where the add button would be.
  const restricted = useMyAccount((account) => account.restricted);
  return (
    <header className={`${styles.header} drag-area`}>
      <div className={styles.line}>
        <h1 className={styles.title}>
          <FriendsIcon size={22} />
          Friends
        </h1>
        <nav aria-label="Friend filters" className={styles.filters}>
          {FILTERS.map(({ id, label }) => (
            <button
              key={id}
              type="button"
              className={styles.filter}
              aria-pressed={id === filter}
              onClick={() => onFilter(id)}
            >
              {label} {id === "pending" && <Badge count={incomingCount} />}
            </button>
          ))}
        </nav>
        {restricted ? (
          <p className={styles.managed}>Friends are managed by your family</p>
        ) : (
          <AddFriendButton onAdd={onAdd} />
        )}
      </div>
    </header>
  );
}
