import { type RefObject, useEffect, useState } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { FileIcon } from "../../../foundation/icons/editing";
import { chatTitle } from "../../basics/titles";
import { useChatState } from "../../conversation/chat";
import { useComposer } from "../context";
import styles from "./DropOverlay.module.css";

/** Tells whether files hover over the zone, and hands over those that are let go there. */
function watchDrags(
  zone: HTMLElement,
  onHover: (hovering: boolean) => void,
  onDrop: (files: File[]) => void,
): () => void {
  const watching = new AbortController();
  // A drag enters and leaves every element on its way.
  let depth = 0;

  function on(type: `drag${"enter" | "over" | "leave"}` | "drop", next: () => number): void {
    const listener = (event: DragEvent) => {
      if (!event.dataTransfer?.types.includes("Files")) return;
      event.preventDefault();
      depth = next();
      onHover(depth > 0);
      if (type === "drop") onDrop([...event.dataTransfer.files]);
    };
    zone.addEventListener(type, listener, { signal: watching.signal });
  }

  on("dragenter", () => depth + 1);
  on("dragover", () => Math.max(1, depth));
  on("dragleave", () => Math.max(0, depth - 1));
  on("drop", () => 0);
  return () => watching.abort();
}

export function DropOverlay({ zone }: { zone: RefObject<HTMLElement | null> }) {
  const { addFiles } = useComposer().uploads;
  const title = useChatState(({ conversation }) => chatTitle(conversation));
  const [isHovering, setHovering] = useState(false);
  useEffect(() => {
    if (zone.current) return watchDrags(zone.current, setHovering, addFiles);
  }, [zone, addFiles]);
  if (!isHovering) return null;

  return (
    <div className={styles.overlay} aria-hidden="true">
      <span className={styles.mark}>
        <FileIcon size={32} strokeWidth={1.6} />
      </span>
      <h2>
        <EmojiText text={`Drop to send to ${title}`} />
      </h2>
      <p>Photos, videos and files (files up to 25 MB, videos up to 64 MB)</p>
    </div>
  );
}
