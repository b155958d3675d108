import type { HomebrewEntry, HomebrewKind } from "../../../../bridge/records/tabletop/Homebrew";
import styles from "./KindList.module.css";
import { HOMEBREW_KINDS } from "./kinds";

interface Props {
  /** Null until they are known. */
  entries: readonly HomebrewEntry[] | null;
  open: HomebrewKind;
  onOpen: (kind: HomebrewKind) => void;
}

/** Each with the number of what there is of it. */
export const KindList = ({ entries, open, onOpen }: Props) => (
  <ul className={styles.kinds}>
    {HOMEBREW_KINDS.map(({ id, label }) => (
      <li key={id}>
        <button
          type="button"
          className={styles.kind}
          aria-current={id === open ? "true" : undefined}
          onClick={() => onOpen(id)}
        >
          {label} <span>{entries?.filter(({ kind }) => kind === id).length}</span>
        </button>
      </li>
    ))}
  </ul>
);
