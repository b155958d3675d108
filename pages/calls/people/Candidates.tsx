/*
 * Draws the people who can be picked for a call, group members before friends, both filtered by
 * the query. It holds no picks itself: ticks come in through `pickedIds` and changes go out
 * through `onToggle`. If the filters leave nobody, a sentence says why, but not before the friends
 * have loaded.
 */
import { memo } from "react";
import type { User } from "../../../bridge/records/User";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { matches } from "../../people/basics/friendFilters";
import { NobodyThere, PeopleList, PersonChoice, useSlices } from "../../people/basics/PeopleList";
import styles from "./Candidates.module.css";
import { isNobodyThere, type People } from "./useCandidates";

interface Props {
  isGroup: boolean;
  people: People;
  query: string;
  pickedIds: readonly string[];
  /** Nobody else can be new to the chat. */
  isFull: boolean;
  onToggle: (id: string) => void;
}

/** What is typed beside the list does not draw it again. */
export const Candidates = memo(function Candidates(props: Props) {
  const { isGroup, people, query, pickedIds, isFull, onToggle } = props;
  const { members, ringing, friends } = people;
  const typed = query.trim();
  const isFound = (person: User) => matches(person, typed.replace(/^@/, ""));
  const foundMembers = members.filter(isFound);
  const foundFriends = friends?.filter(isFound) ?? [];
  // These are for drawing only; whether any friend was found is judged by the whole
  // `foundFriends`.
  const drawnFriends = useSlices(foundFriends);

  function nobody() {
    // The query is named as the reason only if there was somebody to find without it.
    if (typed && !isNobodyThere(people)) return <EmojiText text={`Nobody matches “${typed}”.`} />;
    return isGroup
      ? "Everyone in the group is already here, and all your friends are in it."
      : "Add some friends first, then you can bring them into calls.";
  }

  return (
    <PeopleList query={typed}>
      {friends && foundMembers.length + foundFriends.length === 0 && (
        <NobodyThere>{nobody()}</NobodyThere>
      )}
      {foundMembers.length > 0 && (
        <fieldset>
          <legend className={styles.heading}>In this group</legend>
          {foundMembers.map((person) => {
            // Somebody being rung shows a tick that can't be changed, whether or not the id is in
            // `pickedIds`.
            const isRinging = ringing.includes(person);
            return (
              <PersonChoice
                key={person.id}
                person={person}
                line={isRinging ? "Ringing…" : undefined}
                size={36}
                isPicked={isRinging || pickedIds.includes(person.id)}
                disabled={isRinging}
                onToggle={onToggle}
              />
            );
          })}
        </fieldset>
      )}
      {foundFriends.length > 0 && (
        <fieldset aria-label={isGroup ? undefined : "Your friends"}>
          {isGroup && <legend className={styles.heading}>Your friends</legend>}
          {drawnFriends.map((friend) => {
            // When the group is full, picked friends stay enabled, since unticking one is what
            // makes room again. Members are not held back by `isFull` at all.
            const isPicked = pickedIds.includes(friend.id);
            return (
              <PersonChoice
                key={friend.id}
                person={friend}
                size={36}
                isPicked={isPicked}
                disabled={isFull && !isPicked}
                onToggle={onToggle}
              />
            );
          })}
        </fieldset>
      )}
    </PeopleList>
  );
});
