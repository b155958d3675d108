/*
 * Asks which members of a group to ring, then starts a voice or video call with their ids.
 * Everyone is ticked at first. Ticks are kept as ids and narrowed to the current members at each
 * render, and the count, the buttons and `onStart` all go by the narrowed list.
 */
import { useCallback, useId, useMemo, useState } from "react";
import type { Conversation } from "../../../bridge/records/Conversation";
import { Button } from "../../foundation/controls/Button";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { PhoneIcon, VideoIcon } from "../../foundation/icons/calls";
import words from "../../foundation/look/nameAndLine.module.css";
import { toggled } from "../../foundation/toggled";
import { PeopleList, PersonChoice } from "../../people/basics/PeopleList";
import styles from "../../people/basics/peopleDialog.module.css";

interface Props {
  group: Conversation;
  /**
   * The ids are never empty, as both buttons are disabled without a pick.
   */
  onStart: (video: boolean, userIds: string[]) => void;
  onClose: () => void;
}

/** Whom of a group to ring. */
export function RingSomeDialog({ group, onStart, onClose }: Props) {
  const titleId = useId();
  // `toSorted` makes a new array, so the group's own order is left alone.
  const members = useMemo(
    () => group.members.toSorted((one, other) => one.displayName.localeCompare(other.displayName)),
    [group.members],
  );
  const allIds = members.map(({ id }) => id);
  // Only the first render sets this. Somebody who joins the group while the dialog is open starts
  // without a tick, and "Everyone" loses its own.
  const [pickedIds, setPickedIds] = useState(allIds);
  // Somebody may have left the group since.
  const picked = pickedIds.filter((id) => allIds.includes(id));
  // Lengths are enough to compare, since `picked` holds nothing but ids from `allIds`. For a group
  // without members this is true as well (0 of 0), yet the call buttons stay disabled.
  const isEveryone = picked.length === allIds.length;

  // Working from the old state leaves nothing to depend on, so this function never changes.
  const toggle = useCallback((id: string) => setPickedIds((old) => toggled(old, id)), []);

  return (
    <Dialog width={440} className={styles.dialog} aria-labelledby={titleId} onClose={onClose}>
      <header className={styles.head}>
        <DialogTitle id={titleId}>Who should be rung?</DialogTitle>
        <p>Only the people you pick are rung. Everyone else in the group can still join.</p>
      </header>
      <PeopleList>
        <Checkbox row checked={isEveryone} onChange={() => setPickedIds(isEveryone ? [] : allIds)}>
          <span className={words.words}>
            <span className={words.name}>Everyone</span>{" "}
            <span className={words.line}>
              {picked.length} of {allIds.length} picked
            </span>
          </span>
        </Checkbox>
        <fieldset aria-label="Members">
          {members.map((person) => (
            <PersonChoice
              key={person.id}
              person={person}
              size={36}
              isPicked={picked.includes(person.id)}
              onToggle={toggle}
            />
          ))}
        </fieldset>
      </PeopleList>
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button look="quiet" disabled={picked.length === 0} onClick={() => onStart(false, picked)}>
          <PhoneIcon size={18} />
          Voice call
        </Button>
        <Button disabled={picked.length === 0} onClick={() => onStart(true, picked)}>
          <VideoIcon size={18} />
          Video call
        </Button>
      </DialogActions>
    </Dialog>
  );
}
