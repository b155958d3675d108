import type { ReactNode } from "react";
import { EmojiText } from "../emoji/EmojiText";
import styles from "./Pills.module.css";

/** The small chats that wait aside, the first at the bottom. */
export const Pills = ({ children }: { children: ReactNode }) => (
  <ul
    aria-label="Minimized chats"
    className={styles.pills}
    onMouseDown={(press) => press.preventDefault()}
  >
    {children}
  </ul>
);

interface PillProps {
  label: string;
  picture: ReactNode;
  name: string;
  /** What is new. */
  mark: ReactNode;
  onClick: () => void;
}

export const Pill = ({ label, picture, name, mark, onClick }: PillProps) => (
  <li>
    <button type="button" className={`sky ${styles.pill}`} onClick={onClick}>
      {/* A label on the button itself would have to contain the initials. */}
      <span role="img" aria-label={label} className={styles.contents}>
        {picture}
        <span className={styles.name}>
          <EmojiText text={name} />
        </span>
        {mark}
      </span>
    </button>
  </li>
);
