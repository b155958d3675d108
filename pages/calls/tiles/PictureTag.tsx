import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "./TileTag.module.css";

/** Whose picture it is, where nothing is to be said of their voice. */
export const PictureTag = ({ text }: { text: string }) => (
  <span className={styles.line}>
    <span className={styles.tag}>
      <span className={styles.label}>
        <EmojiText text={text} />
      </span>
    </span>
  </span>
);
