/*
 * Shows a popover with a search field and the members who match what is typed, and passes the
 * pressed one to onPick as a whole User. The list is worked out anew from the constellation's
 * members on each draw, so the typed text is the only state.
 */
import { useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { SearchField } from "../../../foundation/controls/SearchField";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { Popover } from "../../../foundation/layers/Popover";
import { matches } from "../../../people/basics/friendFilters";
import { useConstellation } from "../../basics/here";
import styles from "./MemberPicker.module.css";

/**
 * Keeps the popover short; typing more letters is the way to anyone further down.
 */
const LISTED_MAX = 8;

interface Props {
  at: Element;
  label: string;
  onClose: () => void;
  onPick: (person: User) => void;
}

/** Finds a member by a few letters. */
export function MemberPicker({ onPick, ...place }: Props) {
  const members = useConstellation((detail) => detail.members);
  const [typed, setTyped] = useState("");
  // The order of steps matters: map makes a new array, so sort leaves the shared member list as it
  // was, and slice comes last, so that of 20 matches the first 8 by name are shown.
  const people = members
    .map(({ user }) => user)
    .filter((user) => matches(user, typed))
    .sort((one, other) => one.displayName.localeCompare(other.displayName))
    .slice(0, LISTED_MAX);
  return (
    <Popover className={styles.picker} {...place}>
      <SearchField
        aria-label="Find a member"
        placeholder="Who?"
        data-autofocus
        value={typed}
        onChange={setTyped}
      />
      <ul>
        {people.map((person) => (
          <li key={person.id}>
            <button type="button" onClick={() => onPick(person)}>
              <Avatar
                id={person.id}
                name={person.displayName}
                avatarVersion={person.avatarVersion}
                size={24}
                mine={isMe(person.id)}
              />
              <span>
                <EmojiText text={person.displayName} />
              </span>
            </button>
          </li>
        ))}
      </ul>
      {people.length === 0 && <p>Nobody by that name here.</p>}
    </Popover>
  );
}
