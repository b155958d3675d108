import type { ReactNode } from "react";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import look from "../../../foundation/look/nameAndLine.module.css";
import styles from "./AddPanel.module.css";

interface Props {
  picture?: ReactNode;
  name: string;
  /** What pressing the name does, in words. */
  nameLabel?: string;
  onName?: () => void;
  line: string;
  /** On its button. */
  action: string;
  /** What the button is called, with the words on it. */
  label: string;
  onAdd: () => void;
}

/** Something that can come onto the map. */
export const AddRow = ({ picture, name, nameLabel, onName, line, action, label, onAdd }: Props) => (
  <li className={styles.row}>
    {picture}
    <div className={look.words}>
      {onName ? (
        <button
          type="button"
          aria-label={nameLabel}
          title={nameLabel}
          className={`${look.name} ${styles.nameButton}`}
          onClick={onName}
        >
          {name}
        </button>
      ) : (
        <span className={look.name} title={name}>
          <EmojiText text={name} />
        </span>
      )}
      <span className={look.line}>{line}</span>
    </div>
    <Button look="quiet" small aria-label={label} onClick={onAdd}>
      {action}
    </Button>
  </li>
);
