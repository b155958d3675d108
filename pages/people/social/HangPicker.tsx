import { useState } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { SearchField } from "../../foundation/controls/SearchField";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { matches } from "../basics/friendFilters";
import styles from "./HangDialog.module.css";

const QUERY_MAX = 40;

interface Props {
  friends: readonly User[];
  /** In the order of picking. */
  picked: readonly string[];
  onPick: (ids: readonly string[]) => void;
}

export function HangPicker({ friends, picked, onPick }: Props) {
  const [query, setQuery] = useState("");
  const found = friends.filter((friend) => matches(friend, query));
  return (
    <>
      <SearchField
        autoFocus
        aria-label="Find a friend"
        placeholder="Find a friend"
        maxLength={QUERY_MAX}
        value={query}
        onChange={setQuery}
      />
      <ul aria-label="Friends" className={styles.list}>
        {found.map(({ id, displayName, avatarVersion }) => (
          <li key={id}>
            <Checkbox
              row
              checked={picked.includes(id)}
              onChange={(checked) =>
                onPick(checked ? [...picked, id] : picked.filter((other) => other !== id))
              }
            >
              <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={32} />
              <span className={styles.name}>
                <EmojiText text={displayName} />
              </span>
            </Checkbox>
          </li>
        ))}
        {found.length === 0 && <li className={styles.nobody}>No friends match.</li>}
      </ul>
    </>
  );
}
