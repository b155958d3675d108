import { type ComponentProps, memo, type ReactNode } from "react";
import type { JournalEntry } from "../../../../../bridge/records/tabletop/Hub";
import { Tag } from "../../../../foundation/controls/Badge";
import { EntryList } from "../../entries/EntryList";
import { EntryRow } from "../../entries/EntryRow";
import { kindWord } from "./kinds";
import { Picture } from "./Picture";

interface Props {
  entries: readonly JournalEntry[];
  openId: string | undefined;
  onOpen: (id: string) => void;
  /** Those with words that wait to be saved. */
  unsaved?: readonly string[];
  /** The way to a new one. */
  above?: ReactNode;
}

export const JournalList = ({ entries, openId = "", onOpen, unsaved = [], above }: Props) => (
  <EntryList entries={entries} openId={openId} none="Nothing written yet." above={above}>
    {(entry, tabStop) => (
      <JournalRow
        key={entry.id}
        isOpen={entry.id === openId}
        isUnsaved={unsaved.includes(entry.id)}
        {...{ entry, tabStop, onOpen }}
      />
    )}
  </EntryList>
);

interface RowProps
  extends Pick<ComponentProps<typeof EntryRow>, "isOpen" | "isUnsaved" | "tabStop"> {
  entry: JournalEntry;
  onOpen: (id: string) => void;
}

const JournalRow = memo(function JournalRow({ entry, onOpen, ...row }: RowProps) {
  const { id, name, hidden, kind } = entry;
  return (
    <EntryRow
      id={id}
      name={name || "New entry"}
      line={kindWord(kind)}
      tag={hidden && <Tag tone="neutral">Hidden</Tag>}
      picture={<Picture entry={entry} />}
      onOpen={() => onOpen(id)}
      {...row}
    />
  );
});
