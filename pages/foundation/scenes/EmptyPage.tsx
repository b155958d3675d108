// What a page says where it has nothing to list.
import type { ReactNode } from "react";
import { Firefly } from "../brand/Firefly";
import { Horizon } from "../brand/Garden";
import { EmojiText } from "../emoji/EmojiText";
import styles from "./EmptyPage.module.css";

interface Props {
  title: string;
  text: string;
  /** A `Button` that changes it. */
  action?: ReactNode;
}

export const EmptyPage = ({ title, text, action }: Props) => (
  <div className={styles.empty}>
    <Horizon />
    <Firefly width={96} glowing />
    <h2>{title}</h2>
    <p>{text}</p>
    {action}
  </div>
);

export const NoMatchLine = ({ text }: { text: string }) => (
  <p role="status" className={styles.line}>
    <EmojiText text={text} />
  </p>
);
