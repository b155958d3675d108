import { useLayoutEffect, useRef } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./StepTitle.module.css";

/** Heads a step of the welcome. It takes the focus, so that whoever listens hears where they are. */
export function StepTitle({ text }: { text: string }) {
  const title = useRef<HTMLHeadingElement>(null);
  useLayoutEffect(() => {
    // Of the first step the dialog itself takes care: a call may be ringing above it.
    if (title.current?.closest("[role=dialog]")?.contains(document.activeElement))
      title.current.focus();
  }, []);
  return (
    <h2 ref={title} tabIndex={-1} data-autofocus className={styles.title}>
      <EmojiText text={text} />
    </h2>
  );
}
