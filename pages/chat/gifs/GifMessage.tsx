/*
 * Shows the GIF of a message in a box sized from its record, so the row keeps its height whether
 * the picture loads, fails or has no address.
 */
import { useState } from "react";
import { boxOf } from "../attachments/layout";
import { LAZY } from "../attachments/pictures";
import type { BodyProps } from "../messages/row/BodyText";
import styles from "./GifMessage.module.css";
import { gifSize, gifUrl } from "./pictures";

const SIZE_MAX = 280;

export function GifMessage({ message: { gif } }: BodyProps) {
  const [hasFailed, setFailed] = useState(false);
  // Must stay below useState: hooks have to run in the same order on every render.
  if (!gif) return null;
  const { title } = gif;
  const src = gifUrl(gif.id, "full");
  return (
    <div className={styles.gif} style={boxOf(gifSize(gif, SIZE_MAX))} title={title}>
      {hasFailed || !src ? (
        <p className={styles.missing}>GIF couldn’t load</p>
      ) : (
        <img {...LAZY} src={src} alt={title || "GIF"} onError={() => setFailed(true)} />
      )}
    </div>
  );
}
