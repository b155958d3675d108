import { useEffect, useRef, useState } from "react";
import { useStore } from "zustand";
import type { HomebrewEntry, HomebrewKind } from "../../../../bridge/records/tabletop/Homebrew";
import { Button } from "../../../foundation/controls/Button";
import { giveUpWords } from "../../../foundation/layers/ways";
import { useCf, useCfStore } from "../../basics/cf";
import { EntryColumn } from "../entries/EntryColumn";
import { Editor } from "./Editor";
import { EntryView } from "./EntryView";
import styles from "./HomebrewLibrary.module.css";
import { HomebrewList } from "./HomebrewList";
import { KindList } from "./KindList";
import { createLibrary } from "./library";

/** Editors so far. */
let opened = 0;

interface Choice {
  /** That of its editor, which stays when a new entry gets its id. */
  key: number;
  /** As it was chosen or saved. Null for a new one. */
  entry: HomebrewEntry | null;
}

/** What the game master has made up for the campaign. It stands in the hub. */
export function HomebrewLibrary() {
  const cf = useCfStore();
  const isGm = useCf((table) => table.isGm);
  const [library] = useState(() => createLibrary(cf));
  const { data: entries, problem } = useStore(library.store);
  const [kind, setKind] = useState<HomebrewKind>("item");
  const [choice, setChoice] = useState<Choice | null>(null);
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => library.follow(), [library]);

  const listed = entries?.filter((entry) => entry.kind === kind);
  const openId = choice?.entry?.id ?? null;
  const chosen = listed?.find(({ id }) => id === openId);

  /** Whoever has written in the editor is asked before that goes. */
  const leave = (go: () => void) => place.current && giveUpWords(place.current, go);
  const open = (entry: HomebrewEntry | null) => leave(() => setChoice({ key: ++opened, entry }));
  /** For a late answer: only while its own entry is still the one that shows. */
  const settle = (entry: HomebrewEntry | null) =>
    setChoice((now) => (now && now.key === choice?.key ? entry && { ...now, entry } : now));

  return (
    <div ref={place} className={styles.library}>
      <nav aria-label="Kinds" className={styles.kinds}>
        <KindList
          entries={entries}
          open={kind}
          onOpen={(next) =>
            leave(() => {
              setKind(next);
              setChoice(null);
            })
          }
        />
        {isGm && (
          <p>Only your own writing: no text from books you don’t have the rights to share.</p>
        )}
      </nav>
      <HomebrewList
        entries={listed}
        openId={openId}
        onOpen={(entry) => entry.id !== openId && open(entry)}
        problem={problem}
        above={
          isGm && (
            <Button look="quiet" small onClick={() => open(null)}>
              + New {kind}
            </Button>
          )
        }
      />
      <EntryColumn
        label="Homebrew entry"
        sheet={choice?.key}
        hint={`Pick something on the left${isGm ? ", or make something new" : ""}.`}
      >
        {isGm
          ? choice && (
              <Editor
                key={choice.key}
                library={library}
                kind={kind}
                entry={chosen ?? choice.entry}
                isKept={!entries || !!chosen}
                onSaved={settle}
                onDeleted={() => settle(null)}
              />
            )
          : chosen && <EntryView entry={chosen} />}
      </EntryColumn>
    </div>
  );
}
