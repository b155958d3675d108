import { useRef } from "react";
import { Button } from "../../../../foundation/controls/Button";
import { isFocusFree } from "../../../../foundation/layers/focus";
import { useAfterChange } from "../../../../foundation/useAfterChange";
import styles from "./AddButton.module.css";

interface Props {
  /** The id of what names the item. */
  nameId: string;
  count: number;
  disabled?: boolean;
  onAdd: () => void;
  onTakeOne: () => void;
}

/** How many of an item somebody takes. */
export function AddButton({ nameId, count, disabled, onAdd, onTakeOne }: Props) {
  const box = useRef<HTMLFieldSetElement>(null);
  // The button that was pressed goes with the first piece, and with the last.
  useAfterChange(count > 0, (isFirst) => {
    if (!isFirst && isFocusFree()) box.current?.querySelector<HTMLElement>(":last-child")?.focus();
  });
  return (
    <fieldset ref={box} aria-labelledby={nameId} className={styles.count}>
      {count === 0 ? (
        <Button key="first" small look="quiet" disabled={disabled} onClick={onAdd}>
          + Add
        </Button>
      ) : (
        <>
          <button type="button" aria-label="Take one less" onClick={onTakeOne}>
            −
          </button>
          <span role="status">✓ Added{count > 1 && ` ×${count}`}</span>
          <button
            type="button"
            aria-label="Take one more"
            aria-disabled={disabled}
            onClick={({ detail }) => {
              // The second half of a double click on what stood here before would take another one.
              const isSecondHalf = count === 1 && detail === 2;
              if (!disabled && !isSecondHalf) onAdd();
            }}
          >
            +
          </button>
        </>
      )}
    </fieldset>
  );
}
