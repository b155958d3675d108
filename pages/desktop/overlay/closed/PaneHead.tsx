import type { ReactNode } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./PaneHead.module.css";

export const PaneHead = ({ icon, title }: { icon: ReactNode; title: string }) => (
  <h2 className={styles.head}>
    {icon}
    <span>
      <EmojiText text={title} />
    </span>
  </h2>
);
