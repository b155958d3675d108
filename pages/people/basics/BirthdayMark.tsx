import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./marks.module.css";

/** A cake after the name of a friend whose birthday is today. */
export function BirthdayMark({ name }: { name: string }) {
  return (
    <span
      role="img"
      aria-label="Birthday today"
      title={`It's ${name}'s birthday today!`}
      className={styles.birthday}
    >
      <EmojiText text="🎂" />
    </span>
  );
}
