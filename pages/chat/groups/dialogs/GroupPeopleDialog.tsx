/*
 * One dialog for two tasks: with a group it adds friends to it, without one it creates a group
 * from the friends picked. Ticked ids are kept here and matched against the current friends at
 * each render; counts, limits and the request all use that matched list. Choices and PickedFriends
 * both change the picks through toggle. The changes object does the sending, and failures come
 * back as the problem text.
 */
import { type FormEvent, useCallback, useDeferredValue, useId, useRef, useState } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { Field } from "../../../foundation/controls/Field";
import { SearchField } from "../../../foundation/controls/SearchField";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { toggled } from "../../../foundation/toggled";
import { useProblem } from "../../../foundation/useProblem";
import { PEOPLE_QUERY_MAX } from "../../../people/basics/names";
import styles from "../../../people/basics/peopleDialog.module.css";
import { useOtherFriends } from "../../../people/basics/useOtherFriends";
import { GROUP_MAX, GROUP_NAME_MAX } from "../../basics/limits";
import { chatTitle, memberCountLabel } from "../../basics/titles";
import type { GroupChanges } from "../GroupChanges";
import { Choices } from "./Choices";
import { PickedFriends } from "./PickedFriends";

const SEARCH_LABEL = "Search your friends";

interface Props {
  /** To which the friends are added; without it they make a new group. */
  group: Conversation | undefined;
  /** Where these have worked, they close the dialog. */
  changes: Pick<GroupChanges, "create" | "add">;
  onClose: () => void;
}

/**
 * Adding one person, or nobody yet, reads "Add to group"; from two on the number is named.
 */
function buttonLabel(group: Conversation | undefined, count: number): string {
  if (!group) return "Create group";
  return count > 1 ? `Add ${count} people` : "Add to group";
}

export function GroupPeopleDialog({ group, changes, onClose }: Props) {
  const titleId = useId();
  // The draft gets a key just for a new group. The name field is not drawn when adding to an
  // existing one.
  const draft = useDraft({ name: "" }, group ? undefined : "new group");
  const { name } = draft.fields;
  // The field shows this at once, while the list gets a deferred copy, so a long list does not
  // hold up typing.
  const [search, setSearch] = useState("");
  // Ids rather than friends, so names and presence are read from the current list. An id may
  // outlast its friend; use picked for anything that counts or is sent.
  const [pickedIds, setPickedIds] = useState<readonly string[]>([]);
  const { problem, tell, attempt } = useProblem();
  const [busy, run] = useBusy();
  const searchField = useRef<HTMLInputElement>(null);

  // Null while loading. Until then no id can be matched, so the count is 0 and nothing can be
  // sent.
  const choices = useOtherFriends(group?.members);
  // Somebody who is a friend no longer, or in the group by now, can't be added.
  const picked = pickedIds.flatMap((id) => choices?.find((friend) => friend.id === id) ?? []);
  const count = picked.length;
  // A new group already counts 1, for me. If GROUP_MAX were 10, a group of 8 would be full at 2
  // picks and a new one at 9. It is not an equality, since the group may grow while the dialog is
  // open.
  const isFull = count >= GROUP_MAX - (group?.memberCount ?? 1);
  // One friend is enough to add, but a new group needs two.
  const isReady = count >= (group ? 1 : 2);
  const countAfter = memberCountLabel((group?.memberCount ?? 1) + count);

  // Kept stable because the memoised rows receive it. The new list is computed from the old one
  // inside the setter, so pickedIds need not be a dependency, and two quick ticks both count.
  const toggle = useCallback(
    (id: string) => {
      // A message about the last attempt no longer fits once the picks change.
      tell(null);
      setPickedIds((old) => toggled(old, id));
    },
    [tell],
  );
  const takeOut = useCallback(
    (id: string) => {
      toggle(id);
      // The button that had the focus goes.
      searchField.current?.focus();
    },
    [toggle],
  );

  // Called with an event by the name form and without one by the footer button. That button stands
  // outside the form, so Enter in the name field gets past its disabled state; the check for
  // isReady stops it here.
  function send(event?: FormEvent): void {
    event?.preventDefault();
    if (!isReady) return;
    const ids = picked.map(({ id }) => id);
    // The attempt handles the outcome, the draft follows the sending and run marks the button
    // busy. A blank name is sent as null.
    void run(() =>
      draft.whileSending(
        attempt(group ? changes.add(group, ids) : changes.create(ids, name.trim() || null)),
      ),
    );
  }

  // The search field is outside the form, so Enter there creates nothing. An empty list gets
  // another class than a loaded one; while choices is null the dialog already has the class for
  // people.
  return (
    <Dialog
      width={560}
      className={choices?.length === 0 ? styles.dialog : styles.people}
      aria-labelledby={titleId}
      onClose={onClose}
    >
      <header className={styles.head}>
        <DialogTitle id={titleId}>
          <EmojiText text={group ? `Add people to ${chatTitle(group)}` : "Create group"} />
        </DialogTitle>
        <CloseButton onClick={onClose} />
        <p>
          {group
            ? `Add your friends. Groups can have up to ${GROUP_MAX} people.`
            : `Pick at least two friends. Groups can have up to ${GROUP_MAX} people, including you.`}
        </p>
      </header>
      {!group && (
        <form onSubmit={send}>
          <Field
            label="Group name (optional)"
            placeholder="Road trip crew, Study group…"
            autoComplete="off"
            maxLength={GROUP_NAME_MAX}
            data-written={draft.isWritten}
            value={name}
            onChange={(name) => draft.change({ name })}
          />
        </form>
      )}
      <div className={styles.search}>
        <SearchField
          ref={searchField}
          data-autofocus
          aria-label={SEARCH_LABEL}
          placeholder={SEARCH_LABEL}
          maxLength={PEOPLE_QUERY_MAX}
          value={search}
          onChange={setSearch}
        />
        <p role="status">{count} picked</p>
      </div>
      {count > 0 && <PickedFriends friends={picked} onRemove={takeOut} />}
      {problem && (
        <p className={styles.problem} role="alert">
          <EmojiText text={problem} />
        </p>
      )}
      <Choices
        choices={choices}
        query={useDeferredValue(search)}
        pickedIds={pickedIds}
        isFull={isFull}
        nobody={
          group
            ? "All your friends are already in this group."
            : "Add some friends first, then start a group with them."
        }
        onToggle={toggle}
      />
      <footer className={styles.foot}>
        <p>
          {isFull
            ? `That's the most this group can have (${GROUP_MAX} people).`
            : `${countAfter}${group ? " after adding" : ", including you"}`}
        </p>
        <DialogActions>
          <Button look="quiet" onClick={onClose}>
            Cancel
          </Button>
          <Button disabled={!isReady || busy} aria-busy={busy} onClick={() => send()}>
            {buttonLabel(group, count)}
          </Button>
        </DialogActions>
      </footer>
    </Dialog>
  );
}
