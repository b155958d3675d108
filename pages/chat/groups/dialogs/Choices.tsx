/*
 * The list of friends to tick in a group dialog, narrowed by what is typed. Choices filters and
 * decides what is blocked; Choice draws one row with the friend's presence. Picks are held by the
 * parent and change through onToggle.
 */
import { memo } from "react";
import type { Friend } from "../../../../bridge/records/Friend";
import { onMobile, presenceLine } from "../../../foundation/avatars/presence";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { matches } from "../../../people/basics/friendFilters";
import {
  NobodyThere,
  PeopleList,
  PersonChoice,
  useSlices,
} from "../../../people/basics/PeopleList";
import { usePresenceOf } from "../../../people/basics/presence";

interface Props {
  /** Null until they have loaded. */
  choices: readonly Friend[] | null;
  /**
   * The dialog passes a deferred value, so this can lag behind the search field for a moment.
   */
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
  const drawn = useSlices(shown ?? []);

  return (
    <PeopleList query={typed}>
      <fieldset aria-label="Friends">
        {shown?.length === 0 && (
          <NobodyThere>
            {choices?.length ? <EmojiText text={`No friends match “${typed}”.`} /> : nobody}
          </NobodyThere>
        )}
        {drawn.map((friend) => {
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
    </PeopleList>
  );
});

/**
 * Memoised, so a tick redraws the rows whose props changed. That works while onToggle stays the
 * same function, which the dialog ensures with useCallback. A full group blocks the rows not yet
 * picked; picked ones can still be taken out.
 */
const Choice = memo(function Choice(props: {
  friend: Friend;
  isPicked: boolean;
  disabled: boolean;
  onToggle: (id: string) => void;
}) {
  const { friend, ...choice } = props;
  // Live presence goes first; what came with the friend's record fills in until there is some.
  const presence = usePresenceOf(friend.id) ?? friend.presence;
  const line = useMinuteClock(({ now }) => presenceLine(presence, now));
  return (
    <PersonChoice
      person={friend}
      line={line && `@${friend.username} · ${line}`}
      size={40}
      status={presence?.status ?? "offline"}
      mobile={onMobile(presence)}
      {...choice}
    />
  );
});
