import { useEffect, useRef } from "react";
import { whileWanted } from "../../lateAnswers";
import { emojiUrl } from "../pictures";
import styles from "./InlineEmoji.module.css";

/** The markup of the pictures seen so far, by address. Only files that ship with the app get here. */
const drawings = new Map<string, string>();

async function loadDrawing(url: string): Promise<string | undefined> {
  const response = await fetch(url);
  if (!response.ok) return;
  const markup = await response.text();
  // The few drawings that give ids to their parts would get in each other's way.
  const drawing = markup.includes(" id=") ? `<img src="${url}" alt="">` : markup;
  drawings.set(url, drawing);
  return drawing;
}

/**
 * An emoji's picture as part of the page. As an `<img>` each would be a document of its own, which
 * takes the browser too long to make for the hundreds that pass while the grid scrolls.
 */
export function InlineEmoji({ emoji }: { emoji: string }) {
  const ref = useRef<HTMLSpanElement>(null);

  useEffect(() => {
    function draw(drawing?: string): void {
      if (!ref.current) return;
      if (drawing) ref.current.innerHTML = drawing;
      else ref.current.textContent = emoji;
    }
    const url = emojiUrl(emoji);
    if (!url || drawings.has(url)) return draw(url && drawings.get(url));
    return whileWanted(
      loadDrawing(url).catch(() => undefined),
      draw,
    );
  }, [emoji]);

  return <span ref={ref} className={styles.emoji} data-emoji={emoji} aria-hidden="true" />;
}
