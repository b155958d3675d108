import { useState } from "react";
import { EntryColumn } from "../../entries/EntryColumn";
import { useHub } from "../hubCopy";
import { EntryPage } from "./EntryPage";
import { JournalList } from "./JournalList";
import styles from "./journal.module.css";

/** As players have it. */
export function ReadJournal() {
  const entries = useHub((hub) => hub.journal);
  const [openId, open] = useState(entries[0]?.id);
  const entry = entries.find(({ id }) => id === openId);
  return (
    <div className={styles.journal}>
      <JournalList entries={entries} openId={openId} onOpen={open} />
      <EntryColumn sheet={openId}>
        {entry && <EntryPage key={entry.id} entry={entry} />}
      </EntryColumn>
    </div>
  );
}
