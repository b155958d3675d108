/*
 * Shows the item that the grid last pointed out, with its picture and name, or a prompt while
 * there is none. The picture takes the chosen tone, unless it is a custom emoji, which has none.
 */
import { useMemo } from "react";
import { CustomEmojiImg } from "../custom/CustomEmojiImg";
import { type EmojiInfo, withTone } from "../data";
import styles from "./Panel.module.css";
import { Sheet } from "./Sheet";

const PICTURE_SIZE = 30;

function Picture({ info, tone }: { info: EmojiInfo; tone: number }) {
  // Sheet paints anew for each new list, so the same list must be kept while the emoji and tone
  // stay the same.
  const emoji = useMemo(() => [withTone(info, tone)], [info, tone]);
  if (info.custom) return <CustomEmojiImg emoji={info.custom} />;
  return (
    <div className={styles.picture} style={{ width: PICTURE_SIZE }}>
      <Sheet emoji={emoji} columns={1} size={PICTURE_SIZE} />
    </div>
  );
}

interface Props {
  preview?: EmojiInfo;
  tone: number;
  allowMultiple: boolean;
}

/** For the eye alone: each item tells its own name to assistive technology. */
export function Footer({ preview, tone, allowMultiple }: Props) {
  // Only the first character changes: "owl" becomes "Owl", while ":Wise_Owl:" begins with a colon
  // and stays as it is.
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
