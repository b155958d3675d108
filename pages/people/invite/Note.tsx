import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CheckIcon, WarningIcon } from "../../foundation/icons/forms";
import { reveal } from "../../foundation/reveal";
import styles from "./Note.module.css";

export interface NoteProps {
  ok?: boolean;
  text: string;
}

/** How something went. A failure interrupts a screen reader; good news waits its turn. */
export function Note({ ok, text }: NoteProps) {
  return (
    <p ref={reveal} role={ok ? "status" : "alert"} className={styles.note}>
      {ok ? <CheckIcon size={16} /> : <WarningIcon size={16} />}
      <span>
        <EmojiText text={text} />
      </span>
    </p>
  );
}
