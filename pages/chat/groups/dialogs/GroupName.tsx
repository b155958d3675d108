/*
 * The form that renames a group. The text lives in a draft owned by the parent, and saving goes
 * through the parent's attempt. A blank field is a valid entry: it takes the name away.
 */
import type { FormEvent } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { DraftOf } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { PencilIcon } from "../../../foundation/icons/editing";
import type { useProblem } from "../../../foundation/useProblem";
import { GROUP_NAME_MAX } from "../../basics/limits";
import { chatTitle } from "../../basics/titles";
import type { GroupChanges } from "../GroupChanges";
import styles from "./GroupName.module.css";

interface Props extends Pick<ReturnType<typeof useProblem>, "attempt"> {
  group: Conversation;
  draft: DraftOf<{ name: string }>;
  rename: GroupChanges["rename"];
}

export function GroupName({ group, draft, rename, attempt }: Props) {
  const { name } = draft.fields;
  // A group without a name counts as "", and outer spaces are ignored: " Trip " over a stored
  // "Trip" is no change and can't be saved.
  const hasChanged = name.trim() !== (group.name ?? "");
  const [busy, run] = useBusy();

  function save(event: FormEvent): void {
    event.preventDefault();
    if (!hasChanged) return;
    // Blank becomes null, the value for no name. The draft is given the promise of the attempt, so
    // it knows how long the sending lasts, and run keeps the button busy meanwhile.
    void run(() => draft.whileSending(attempt(rename(group, name.trim() || null))));
  }

  // The placeholder is the title the chat has without a name, which shows what clearing leads to.
  // The button says "Clear name" when the field is blank and there is a name to lose.
  return (
    <form onSubmit={save}>
      <Field
        label={
          <span className={styles.label}>
            <PencilIcon size={14} />
            Group name
          </span>
        }
        placeholder={chatTitle({ ...group, name: null })}
        autoComplete="off"
        maxLength={GROUP_NAME_MAX}
        data-written={hasChanged && draft.isWritten}
        value={name}
        onChange={(name) => draft.change({ name })}
        trailing={
          <span className={styles.save}>
            <Button small type="submit" disabled={!hasChanged || busy} aria-busy={busy}>
              {!name.trim() && group.name ? "Clear name" : "Save"}
            </Button>
          </span>
        }
      />
    </form>
  );
}
