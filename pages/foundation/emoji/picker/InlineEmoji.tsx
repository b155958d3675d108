import { useLayoutEffect, useRef, useState } from "react";
import { whileWanted } from "../../lateAnswers";
import { Emoji } from "../Emoji";
import { drawingOf } from "./drawings";
import styles from "./InlineEmoji.module.css";

/**
 * An emoji's picture as part of the page. As an `<img>` each would be a document of its own, which
 * takes the browser too long to make for the hundreds that pass while the grid scrolls.
 */
export function InlineEmoji({ emoji }: { emoji: string }) {
  const ref = useRef<HTMLSpanElement>(null);
  const [unpacked, setUnpacked] = useState<string>();

  useLayoutEffect(
    () =>
      whileWanted(drawingOf(emoji), (drawing) => {
        if (!drawing) setUnpacked(emoji);
        else if (ref.current) ref.current.innerHTML = drawing;
      }),
    [emoji],
  );

  if (unpacked === emoji) return <Emoji emoji={emoji} className={styles.emoji} />;
  return <span ref={ref} className={styles.emoji} data-emoji={emoji} aria-hidden="true" />;
}
