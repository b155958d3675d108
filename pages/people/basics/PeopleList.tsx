import { memo, type ReactNode, useDeferredValue, useRef } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar, type AvatarLook } from "../../foundation/avatars/Avatar";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { useAfterChange } from "../../foundation/useAfterChange";
import styles from "./PeopleList.module.css";
import { PersonWords } from "./PersonWords";

/** More than fill the list. The rest follow in slices that hold nothing up. */
const FIRST_ROWS = 12;

export function useSlices<Row>(rows: readonly Row[]): readonly Row[] {
  const ready = useDeferredValue(rows.length, 0);
  return rows.slice(0, ready + FIRST_ROWS);
}

/** The part of a dialog that scrolls: people to pick, in a `fieldset` for each kind. */
export function PeopleList({ query, children }: { query?: string; children: ReactNode }) {
  const list = useRef<HTMLDivElement>(null);
  // What is found is read from its top.
  useAfterChange(query, () => {
    if (list.current) list.current.scrollTop = 0;
  });
  return (
    <div ref={list} className={styles.list} data-people>
      {children}
    </div>
  );
}

/** In place of the rows. */
export const NobodyThere = ({ children }: { children: ReactNode }) => (
  <p className={styles.nobody}>{children}</p>
);

interface Props extends Pick<AvatarLook, "size" | "status" | "mobile"> {
  person: User;
  line?: string;
  isPicked: boolean;
  disabled?: boolean;
  onToggle: (id: string) => void;
}

export const PersonChoice = memo(function PersonChoice(props: Props) {
  const { person, line, isPicked, disabled, onToggle, ...look } = props;
  const { id, displayName, avatarVersion } = person;
  return (
    <Checkbox row checked={isPicked} disabled={disabled} onChange={() => onToggle(id)}>
      <Avatar
        id={id}
        name={displayName}
        avatarVersion={avatarVersion}
        ring="var(--behind)"
        {...look}
      />
      <PersonWords person={person} line={line} />
    </Checkbox>
  );
});
