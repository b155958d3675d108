import type { ReactNode } from "react";
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { Tag } from "../../../foundation/controls/Badge";
import { useCf } from "../../basics/cf";
import { EntryList } from "../entries/EntryList";
import { EntryRow } from "../entries/EntryRow";
import { subtitle } from "./kinds";

interface Props {
  /** Of one kind. Undefined until they are known. */
  entries: readonly HomebrewEntry[] | undefined;
  openId: string | null;
  onOpen: (entry: HomebrewEntry) => void;
  /** Why they are not known. */
  problem: string | null;
  /** The way to a new one. */
  above: ReactNode;
}

export function HomebrewList({ entries, openId, onOpen, problem, above }: Props) {
  const isGm = useCf((table) => table.isGm);
  const none = isGm ? "Nothing here yet." : "Your game master hasn’t shared any.";
  return (
    <EntryList
      entries={entries ?? []}
      openId={openId}
      none={entries ? none : problem}
      above={above}
    >
      {(entry, tabStop) => (
        <EntryRow
          key={entry.id}
          id={entry.id}
          name={entry.name}
          line={subtitle(entry)}
          tag={isGm && <SharedTag isShared={entry.shared} />}
          isOpen={entry.id === openId}
          tabStop={tabStop}
          onOpen={() => onOpen(entry)}
        />
      )}
    </EntryList>
  );
}

const SharedTag = ({ isShared }: { isShared: boolean }) => (
  <Tag tone={isShared ? undefined : "neutral"}>{isShared ? "Shared" : "Hidden"}</Tag>
);
