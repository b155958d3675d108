/*
 * Lets the person search their friends and tick those who hear of a stream. The picks are not kept
 * here: they come in as ids, and each tick goes out through onPick, so a tick shows once the
 * caller passes new ids. Only the search text is state of its own.
 */
import { memo, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { SearchField } from "../../../foundation/controls/SearchField";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { SmallPrint } from "../../../foundation/rows/Section";
import { matches } from "../../../people/basics/friendFilters";
import { NobodyThere, PeopleList, useSlices } from "../../../people/basics/PeopleList";
import { useOtherFriends } from "../../../people/basics/useOtherFriends";
import styles from "./connections.module.css";

interface Props {
  /** By their ids. Some may be no friends any more. */
  chosen: readonly string[];
  /**
   * Should stay the same function between renders, or the memo on Choice is of no use.
   */
  onPick: (id: string, isPicked: boolean) => void;
}

export function ChooseFriends({ chosen, onPick }: Props) {
  const friends = useOtherFriends(undefined);
  const [query, setQuery] = useState("");
  // Friends are missing until they have loaded. The empty list stands in for them so that the hook
  // below runs on every render, before the early returns.
  const found = friends?.filter((friend) => matches(friend, query)) ?? [];
  const drawn = useSlices(found);
  // Asked once for each drawn row, so a set spares a walk through all ids each time. The count at
  // the bottom is taken from chosen instead, which a search does not change.
  const picked = new Set(chosen);

  if (!friends) return <SmallPrint>Loading your friends…</SmallPrint>;
  if (friends.length === 0) {
    return <SmallPrint>Add friends first, then pick who hears about your streams.</SmallPrint>;
  }
  return (
    <div className={styles.chooser}>
      <SearchField
        aria-label="Search friends"
        placeholder="Search friends"
        value={query}
        onChange={setQuery}
      />
      <PeopleList query={query.trim()}>
        <fieldset aria-label="Friends who hear when you go live">
          {drawn.map((friend) => (
            <Choice
              key={friend.id}
              friend={friend}
              isPicked={picked.has(friend.id)}
              onPick={onPick}
            />
          ))}
          {found.length === 0 && <NobodyThere>No friends match.</NobodyThere>}
        </fieldset>
      </PeopleList>
      <SmallPrint>
        {chosen.length === 1 ? "1 friend" : `${chosen.length} friends`} picked
      </SmallPrint>
    </div>
  );
}

interface ChoiceProps extends Pick<Props, "onPick"> {
  friend: User;
  /**
   * A plain boolean and not the set of picks, which is new on each render and would make every row
   * draw again.
   */
  isPicked: boolean;
}

/**
 * With memo, a tick among many friends redraws just the rows whose props have changed.
 */
const Choice = memo(function Choice({ friend, isPicked, onPick }: ChoiceProps) {
  const { id, displayName, avatarVersion } = friend;
  return (
    <Checkbox row checked={isPicked} onChange={(on) => onPick(id, on)}>
      <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={28} />
      <span className={styles.name}>
        <EmojiText text={displayName} />
      </span>
    </Checkbox>
  );
});
