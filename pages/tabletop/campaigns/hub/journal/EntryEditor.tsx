import { type SubmitEvent, useState } from "react";
import type { JournalEntry, JournalWords } from "../../../../../bridge/records/tabletop/Hub";
import { Checkbox } from "../../../../foundation/controls/Checkbox";
import { TextArea } from "../../../../foundation/controls/Field";
import { Segmented } from "../../../../foundation/controls/Segmented";
import { LineBox } from "../../../table/LineBox";
import editor from "../../entries/editor.module.css";
import type { JournalDesk, Work } from "./desk";
import { EntryActions } from "./EntryActions";
import styles from "./EntryEditor.module.css";
import { KINDS } from "./kinds";
import { PictureButton } from "./PictureButton";

const NAME_MAX = 100;

const startHere = (field: HTMLElement | null) => field?.focus({ preventScroll: true });

interface Props {
  desk: JournalDesk;
  /** With what is written of it here. */
  entry: JournalEntry;
  /** It isn't in the journal. */
  isNew: boolean;
  isWritten: boolean;
  /** What is under way with it. */
  work: Work | undefined;
}

export function EntryEditor({ desk, entry, isNew, isWritten, work }: Props) {
  const { id, kind, name, text, hidden, gmNotes } = entry;
  const [isBlank] = useState(isNew && !isWritten);
  const write = (changes: Partial<JournalWords>) => desk.write(id, changes);

  function save(event: SubmitEvent): void {
    event.preventDefault();
    if (name.trim()) void desk.save(entry);
  }
  return (
    <form noValidate className={editor.editor} onSubmit={save}>
      <div className={editor.fields}>
        <div className={styles.top}>
          <PictureButton desk={desk} id={id} fileId={entry.pictureFileId} work={work} />
          <div className={editor.head}>
            <LineBox
              ref={isBlank ? startHere : undefined}
              label="Name"
              placeholder="Captain Marigold"
              maxLength={NAME_MAX}
              value={name}
              onChange={(next) => write({ name: next })}
            />
            <div className={styles.choices}>
              <Segmented
                label="Kind"
                options={KINDS}
                value={kind}
                onChange={(next) => write({ kind: next })}
              />
              <Checkbox checked={hidden} onChange={(next) => write({ hidden: next })}>
                Hidden from players
              </Checkbox>
            </div>
          </div>
        </div>
        <TextArea
          small
          label="What players know"
          placeholder="What players know"
          rows={5}
          value={text}
          onChange={(next) => write({ text: next })}
        />
        <TextArea
          small
          label="Game master notes (never shown to players)"
          rows={3}
          value={gmNotes}
          onChange={(next) => write({ gmNotes: next })}
        />
      </div>
      <EntryActions
        desk={desk}
        id={id}
        mayDelete={!isNew}
        mayDiscard={isWritten}
        maySave={name.trim() !== ""}
        work={work}
      />
    </form>
  );
}
