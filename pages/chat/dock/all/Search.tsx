import type { ComponentProps, KeyboardEvent } from "react";
import { SearchField } from "../../../foundation/controls/SearchField";
import styles from "./AllChats.module.css";

interface Props extends ComponentProps<typeof SearchField> {
  /** For the first row that shows. */
  onEnter: () => void;
}

export function Search({ onEnter, ...field }: Props) {
  function onKeyDown(event: KeyboardEvent): void {
    if (event.key !== "Enter" || event.nativeEvent.isComposing) return;
    // It would begin a new line in the box of the chat that opens.
    event.preventDefault();
    onEnter();
  }

  return (
    <div className={styles.search}>
      <SearchField
        placeholder={field["aria-label"]}
        maxLength={40}
        onKeyDown={onKeyDown}
        {...field}
      />
    </div>
  );
}
