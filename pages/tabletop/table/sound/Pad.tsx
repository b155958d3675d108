import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { passFocusOn } from "../../../foundation/rows/passFocus";
import styles from "./Pad.module.css";

interface Props {
  name: string;
  /** Whose sound it is. */
  line: string;
  isPlaying: boolean;
  onPlay: () => void;
  onDelete?: () => void;
}

/** A sound to press. */
export const Pad = ({ name, line, isPlaying, onPlay, onDelete }: Props) => (
  <li className={styles.pad}>
    <button
      type="button"
      title={name}
      className={styles.play}
      data-playing={isPlaying}
      onClick={onPlay}
    >
      <strong>
        <EmojiText text={name} />
      </strong>
      <span>{isPlaying ? "playing" : line}</span>
    </button>
    {onDelete && (
      <button
        type="button"
        aria-label={`Delete ${name}`}
        title={`Delete ${name}`}
        className={styles.delete}
        onClick={({ currentTarget }) => {
          passFocusOn(currentTarget);
          onDelete();
        }}
      >
        <CloseIcon size={12} />
      </button>
    )}
  </li>
);
