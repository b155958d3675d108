/*
 * Draws the switcher's groups as one listbox whose rows are buttons that the Tab key skips. It
 * holds no state: the caller says which item is highlighted, and pointer movement and clicks go
 * back to it through callbacks. The list and its rows have predictable ids, so another element can
 * refer to them.
 */
import { reveal } from "../../foundation/reveal";
import styles from "./ResultList.module.css";
import type { Modifiers, SwitcherGroup, SwitcherItem } from "./results";

export const LIST_ID = "qs-results";

/**
 * Turns every character but ASCII letters, digits, underscores and hyphens into a hyphen:
 * "friend:a.b" becomes "friend-a-b".
 */
const cssId = (key: string) => key.replace(/[^\w-]/g, "-");

export const rowId = ({ key }: SwitcherItem) => `qs-${cssId(key)}`;

interface Props {
  groups: SwitcherGroup[];
  /**
   * Compared by identity, so it has to be the very object in `groups`; an equal copy would leave
   * no row selected.
   */
  highlighted: SwitcherItem;
  /**
   * Runs on each mouse movement, so it is called repeatedly for the same row.
   */
  onPoint: (item: SwitcherItem) => void;
  /**
   * A click passes its mouse event as `how`, since that carries both modifier flags.
   */
  onOpen: (item: SwitcherItem, how: Modifiers) => void;
}

/** The lower half of a combo box: the keys stay with the field above it. */
export function ResultList({ groups, highlighted, onPoint, onOpen }: Props) {
  return (
    <div id={LIST_ID} role="listbox" aria-label="Places" className={styles.list}>
      {groups.map(({ title, items }) => (
        <fieldset key={title}>
          <legend className={styles.heading}>{title}</legend>
          {items.map((item) => (
            <button
              key={item.key}
              ref={item === highlighted ? reveal : undefined}
              id={rowId(item)}
              type="button"
              role="option"
              aria-selected={item === highlighted}
              tabIndex={-1}
              className={styles.row}
              onMouseMove={() => onPoint(item)}
              onClick={(event) => onOpen(item, event)}
            >
              {item.row}
              <span aria-hidden="true" className={styles.hint}>
                Enter ↵
              </span>
            </button>
          ))}
        </fieldset>
      ))}
    </div>
  );
}
