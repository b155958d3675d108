import type { ReactNode } from "react";
import type { StoreApi } from "zustand";
import { Tag } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { tabStopRef } from "../../../foundation/rowKeys";
import styles from "./EntryRow.module.css";

interface Props {
  id: string;
  name: string;
  /** What it is, in few words. */
  line: string;
  tag?: ReactNode;
  picture?: ReactNode;
  isOpen: boolean;
  /** Somebody has written in it. */
  isUnsaved?: boolean;
  tabStop: StoreApi<string>;
  onOpen: () => void;
}

export function EntryRow(props: Props) {
  const { id, name, line, tag, picture, isOpen, isUnsaved, tabStop, onOpen } = props;
  return (
    <li data-entry={id}>
      <button
        ref={tabStopRef(tabStop, id)}
        type="button"
        className={styles.row}
        aria-pressed={isOpen}
        onClick={onOpen}
      >
        {picture}
        <span className={styles.words}>
          <strong>
            <EmojiText text={name} />
          </strong>
          {tag}
          <span className={styles.line}>
            <EmojiText text={line} />
          </span>
          {isUnsaved && <Tag tone="warning">Not saved</Tag>}
        </span>
      </button>
    </li>
  );
}
