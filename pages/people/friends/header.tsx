// What the page's header has beside its title.
import { Badge } from "../../foundation/controls/Badge";
import { useMyAccount } from "../basics/account/myAccount";
import { FILTERS, type FriendFilter } from "../basics/friendFilters";
import { useFriends } from "../basics/friends";
import { AddFriendButton } from "./AddFriendButton";
import type { FriendActions } from "./FriendActions";
import styles from "./header.module.css";

interface FiltersProps {
  filter: FriendFilter;
  onFilter: (filter: FriendFilter) => void;
}

/**
 * Holds no choice of its own: a press passes the id up, and aria-pressed follows the filter that
 * comes back down.
 */
export function FriendFilters({ filter, onFilter }: FiltersProps) {
  // Undefined while the lists are still null, so Badge has to take a missing count. Selecting the
  // length means that a change elsewhere in the lists doesn't redraw the filters.
  const incomingCount = useFriends(({ lists }) => lists?.incoming.length);
  return (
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
  );
}

/**
 * Reads the restriction from the store itself, so the button gives way to the text as soon as the
 * account changes, without the page passing anything down.
 */
export function AddOrManaged({ onAdd }: Pick<FriendActions, "onAdd">) {
  const restricted = useMyAccount((account) => account.restricted);
  if (!restricted) return <AddFriendButton onAdd={onAdd} />;
  return <p className={styles.managed}>Friends are managed by your family</p>;
}
