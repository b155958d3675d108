import { useEffect, useMemo, useState } from "react";
import { useStore } from "zustand";
import { useShallow } from "zustand/react/shallow";
import { Button } from "../../../../foundation/controls/Button";
import { useCfStore } from "../../../basics/cf";
import { EntryColumn } from "../../entries/EntryColumn";
import { useHub, useHubCopy } from "../hubCopy";
import { createJournalDesk, isWritten, type JournalDesk, unsavedIds } from "./desk";
import { EntryEditor } from "./EntryEditor";
import { JournalList } from "./JournalList";
import styles from "./journal.module.css";

/** For game masters. */
export function WriteJournal() {
  const cf = useCfStore();
  const hub = useHubCopy();
  const [desk] = useState(() => createJournalDesk(cf, hub));
  useEffect(() => desk.follow(), [desk]);
  const hasWritten = useStore(desk.store, (now) => unsavedIds(now).length > 0);
  return (
    <div className={styles.journal} data-written={hasWritten}>
      <Entries desk={desk} />
      <OpenEntry desk={desk} />
    </div>
  );
}

interface Props {
  desk: JournalDesk;
}

function Entries({ desk }: Props) {
  const journal = useHub((hub) => hub.journal);
  const openId = useStore(desk.store, ({ open }) => open?.id);
  const unsaved = useStore(desk.store, useShallow(unsavedIds));
  /** New, or deleted by somebody else meanwhile. */
  const unlisted = useStore(
    desk.store,
    useShallow(({ drafts, working }) =>
      [...drafts].flatMap(([id, draft]) => {
        const isListed = journal.some((each) => each.id === id);
        return !isListed && (isWritten(draft) || working.has(id)) ? draft : [];
      }),
    ),
  );
  const entries = useMemo(
    () => [...journal, ...unlisted.map(({ entry, touched }) => ({ ...entry, ...touched }))],
    [journal, unlisted],
  );
  return (
    <JournalList
      entries={entries}
      openId={openId}
      unsaved={unsaved}
      onOpen={desk.open}
      above={
        <Button look="quiet" small onClick={desk.begin}>
          + New entry
        </Button>
      }
    />
  );
}

function OpenEntry({ desk }: Props) {
  const open = useStore(desk.store, (now) => now.open);
  const openId = open?.id ?? "";
  const draft = useStore(desk.store, ({ drafts }) => drafts.get(openId));
  const work = useStore(desk.store, ({ working }) => working.get(openId));
  const known = useHub(({ journal }) => journal.find(({ id }) => id === openId));
  const entry = known ?? draft?.entry;
  return (
    <EntryColumn sheet={open?.sheet}>
      {entry && (
        <EntryEditor
          key={open?.sheet}
          desk={desk}
          entry={{ ...entry, ...draft?.touched }}
          isNew={!known}
          isWritten={isWritten(draft)}
          work={work}
        />
      )}
    </EntryColumn>
  );
}
