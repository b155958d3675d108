import { memo, useDeferredValue, useRef } from "react";
import type { Friend } from "../../../../bridge/records/Friend";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { onMobile, presenceLine } from "../../../foundation/avatars/presence";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { matches } from "../../../people/basics/friendFilters";
import { usePresenceOf } from "../../../people/basics/presence";
import styles from "./Choices.module.css";
import { PersonWords } from "./PersonWords";

/** More than fill the list. The rest follow in slices that hold nothing up. */
const FIRST_ROWS = 12;

interface Props {
  /** Null until they have loaded. */
  choices: readonly Friend[] | null;
  query: string;
  pickedIds: readonly string[];
  isFull: boolean;
  /** Stands in place of the rows where there is nobody to choose. */
  nobody: string;
  onToggle: (id: string) => void;
}

/** There may be hundreds: what is typed beside the list does not draw it again. */
export const Choices = memo(function Choices(props: Props) {
  const { choices, query, pickedIds, isFull, nobody, onToggle } = props;
  const typed = query.trim();
  const shown = choices?.filter((friend) => matches(friend, typed.replace(/^@/, "")));
  const ready = useDeferredValue(shown?.length ?? 0, 0);

  const list = useRef<HTMLDivElement>(null);
  // What is found is read from its top.
  useAfterChange(typed, () => {
    if (list.current) list.current.scrollTop = 0;
  });

  return (
    <div ref={list} className={styles.list} data-people>
      <fieldset aria-label="Friends">
        {shown?.length === 0 && (
          <p className={styles.nobody}>
            {choices?.length ? <EmojiText text={`No friends match “${typed}”.`} /> : nobody}
          </p>
        )}
        {shown?.slice(0, ready + FIRST_ROWS).map((friend) => {
          const isPicked = pickedIds.includes(friend.id);
          return (
            <Choice
              key={friend.id}
              friend={friend}
              isPicked={isPicked}
              disabled={isFull && !isPicked}
              onToggle={onToggle}
            />
          );
        })}
      </fieldset>
    </div>
  );
});

const Choice = memo(function Choice(props: {
  friend: Friend;
  isPicked: boolean;
  disabled: boolean;
  onToggle: (id: string) => void;
}) {
  const { friend, isPicked, disabled, onToggle } = props;
  const { id, displayName, avatarVersion } = friend;
  const presence = usePresenceOf(id) ?? friend.presence;
  const line = useMinuteClock(({ now }) => presenceLine(presence, now));
  return (
    <Checkbox row checked={isPicked} disabled={disabled} onChange={() => onToggle(id)}>
      <Avatar
        id={id}
        name={displayName}
        avatarVersion={avatarVersion}
        size={40}
        status={presence?.status ?? "offline"}
        mobile={onMobile(presence)}
        ring="var(--behind)"
      />
      <PersonWords person={friend} presence={line} />
    </Checkbox>
  );
});
