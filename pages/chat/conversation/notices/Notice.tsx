/*
 * Shows a text with its emoji, followed by whatever the caller passes as children.
 */
import type { ReactNode } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./Notice.module.css";

interface Props {
  look: "success" | "plain" | "warning";
  text: string;
  children: ReactNode;
}

/** A line over the message box, with a button. */
export function Notice({ look, text, children }: Props) {
  // Screen readers announce an alert at once, but a status only when they pause.
  return (
    <div className={styles.notice} data-look={look} role={look === "warning" ? "alert" : "status"}>
      <span>
        <EmojiText text={text} />
      </span>
      {children}
    </div>
  );
}
