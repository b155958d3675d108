/*
 * Shows a dialog for picking people to bring into a running call, and hands their ids to `onAdd`.
 * Ticks are kept as ids in state, and each render narrows them to those that can still be picked,
 * judged by what `useCandidates` gives. The narrowed list is what gets sent and counted on the
 * button. A success closes the dialog, while a problem is shown and leaves the ticks as they are.
 */
import { useCallback, useDeferredValue, useId, useState } from "react";
import type { Call } from "../../../bridge/records/Call";
import { GROUP_MAX } from "../../chat/basics/limits";
import { useBusy } from "../../foundation/answers/useBusy";
import { Button } from "../../foundation/controls/Button";
import { SearchField } from "../../foundation/controls/SearchField";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { toggled } from "../../foundation/toggled";
import { useProblem } from "../../foundation/useProblem";
import { PEOPLE_QUERY_MAX } from "../../people/basics/names";
import styles from "../../people/basics/peopleDialog.module.css";
import type { CallChat } from "../basics/records";
import { addLabel } from "./addLabel";
import { Candidates } from "./Candidates";
import { isNobodyThere, useCandidates } from "./useCandidates";

interface Props {
  call: Call;
  chat: CallChat;
  /** Answers what went wrong, if anything did. */
  onAdd: (userIds: string[]) => Promise<string | null>;
  onClose: () => void;
}

/** Brings more people into the call that runs. */
export function AddToCall({ call, chat, onAdd, onClose }: Props) {
  const titleId = useId();
  const [search, setSearch] = useState("");
  const [pickedIds, setPickedIds] = useState<readonly string[]>([]);
  const { problem, tell, attempt } = useProblem();
  const [busy, run] = useBusy();

  const isGroup = chat.kind === "group";
  const people = useCandidates(call, chat);
  const { members, ringing, friends } = people;
  const isEmpty = isNobodyThere(people);

  // Who has been rung or added since can't be picked anymore.
  const newcomers = pickedIds.filter((id) => friends?.some((friend) => friend.id === id));
  // Compares the objects themselves, which works because `members` and `ringing` are filtered from
  // the same array.
  const isRingable = (id: string) =>
    members.some((each) => each.id === id && !ringing.includes(each));
  // Filtering `pickedIds` keeps the order of picking, whatever order the list shows.
  const picked = pickedIds.filter((id) => newcomers.includes(id) || isRingable(id));
  // The 1 is my own place, which `chat.people` does not count. With a maximum of 25 and 23 others
  // in the chat, 25 - 1 - 23 leaves room for one newcomer. Picked group members take no room,
  // since they are in the chat already.
  const isFull = newcomers.length >= GROUP_MAX - 1 - chat.people.length;

  // Stays the same function between renders as long as `tell` does, or the memoised list would be
  // drawn again at every key typed. A new tick also clears the last problem.
  const toggle = useCallback(
    (id: string) => {
      tell(null);
      setPickedIds((old) => toggled(old, id));
    },
    [tell],
  );

  // Closes only after a success, and only if the run is still wanted by then.
  const add = () =>
    run(async (isWanted) => {
      const hasWorked = await attempt(onAdd(picked));
      if (hasWorked && isWanted()) onClose();
    });

  return (
    <Dialog
      width={480}
      className={isEmpty ? styles.dialog : styles.people}
      aria-labelledby={titleId}
      onClose={onClose}
    >
      <header className={styles.head}>
        <DialogTitle id={titleId}>Add people to the call</DialogTitle>
        <p>
          {isGroup
            ? "They'll be rung wherever they're signed in. Friends who aren't in the group join it too."
            : "You'll all carry on in a new group call. Nobody gets cut off."}
        </p>
      </header>
      {!isEmpty && (
        <div className={styles.search}>
          <SearchField
            data-autofocus
            aria-label="Search people"
            placeholder="Search"
            maxLength={PEOPLE_QUERY_MAX}
            value={search}
            onChange={setSearch}
          />
        </div>
      )}
      {problem && (
        <p className={styles.problem} role="alert">
          <EmojiText text={problem} />
        </p>
      )}
      <Candidates
        isGroup={isGroup}
        people={people}
        query={useDeferredValue(search)}
        pickedIds={pickedIds}
        isFull={isFull}
        onToggle={toggle}
      />
      <footer className={styles.foot}>
        <p>{isFull && `That's the most a group can have (${GROUP_MAX} people).`}</p>
        <DialogActions>
          <Button look="quiet" onClick={onClose}>
            Cancel
          </Button>
          <Button disabled={busy || picked.length === 0} aria-busy={busy} onClick={add}>
            {busy ? "Adding…" : addLabel(isGroup && newcomers.length === 0, picked.length)}
          </Button>
        </DialogActions>
      </footer>
    </Dialog>
  );
}
