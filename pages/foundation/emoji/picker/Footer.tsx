import type { EmojiInfo } from "../data";
import styles from "./Panel.module.css";
import { Picture } from "./Picture";

interface Props {
  preview?: EmojiInfo;
  tone: number;
  allowMultiple: boolean;
}

/** For the eye alone: each item tells its own name to assistive technology. */
export function Footer({ preview, tone, allowMultiple }: Props) {
  return (
    <div className={styles.footer} aria-hidden="true">
      {preview && <Picture info={preview} tone={tone} />}
      <span className={preview ? styles.name : styles.prompt}>
        {preview ? preview.label.replace(/^./, (first) => first.toUpperCase()) : "Pick an emoji"}
      </span>
      {allowMultiple && <span className={styles.tip}>Shift+click to add more</span>}
    </div>
  );
}
