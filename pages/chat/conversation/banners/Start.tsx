import type { ReactNode } from "react";
import { Meadow } from "../../../foundation/brand/Garden";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./banners.module.css";

interface Props {
  /** Overlaps the cover's edge. */
  face: ReactNode;
  title: string;
  children: ReactNode;
}

/** The block that begins a chat: a cover, whose chat it is, and what it is about. */
export function Start({ face, title, children }: Props) {
  return (
    <div className={styles.start}>
      <div className={styles.cover}>
        <Meadow />
      </div>
      <div className={styles.face}>{face}</div>
      <h2>
        <EmojiText text={title} />
      </h2>
      <p>{children}</p>
    </div>
  );
}
