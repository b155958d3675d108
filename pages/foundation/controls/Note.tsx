import { EmojiText } from "../emoji/EmojiText";
import { CheckIcon, WarningIcon } from "../icons/forms";
import { reveal } from "../reveal";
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
