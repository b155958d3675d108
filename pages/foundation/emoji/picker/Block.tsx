import { memo, useDeferredValue, useEffect, useRef, useState } from "react";
import type { EmojiSection } from "../data";
import styles from "./Grid.module.css";
import { Picture } from "./Picture";
import { COLUMNS } from "./spots";

export const BLOCK_SIZE = 2 * COLUMNS;
/** The panel shows six rows at a time. */
const FIRST_IN_SIGHT = 6 * COLUMNS;
const LOOK_AHEAD = "130px";

/** Whether an element is near the visible rows: only there does it hold its pictures. */
function useIsNear(atFirst: boolean) {
  const ref = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(atFirst);
  useEffect(() => {
    if (!ref.current) return;
    const observer = new IntersectionObserver(
      (entries) => setNear(entries.at(-1)?.isIntersecting === true),
      { scrollMargin: LOOK_AHEAD },
    );
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, []);
  return { ref, isNear };
}

interface BlockProps {
  section: EmojiSection;
  /** Where the block begins: in its section, and as a flat index. */
  from: number;
  start: number;
  tone: number;
  /** Only when the active item is one of this block's. */
  active?: number;
}

/**
 * Two rows. Of the 1,900 buttons, the first frame has only those in sight, a key press redraws two
 * blocks at most, and the browser lays out none that is far away. A block has its height from the start.
 */
export const Block = memo(function Block({ section, from, start, tone, active }: BlockProps) {
  const items = section.emoji.slice(from, from + BLOCK_SIZE);
  const { ref, isNear } = useIsNear(start < FIRST_IN_SIGHT);
  const isDrawn = useDeferredValue(true, isNear) || isNear || active !== undefined;
  const aspectRatio = COLUMNS / Math.ceil(items.length / COLUMNS);

  return (
    <div ref={ref} className={styles.block} style={{ aspectRatio }}>
      {isDrawn &&
        items.map((info, offset) => (
          <button
            key={info.emoji}
            type="button"
            data-index={start + offset}
            tabIndex={start + offset === active ? 0 : -1}
            aria-label={info.label}
            title={info.custom && info.label}
          >
            {isNear && <Picture info={info} tone={tone} />}
          </button>
        ))}
    </div>
  );
});
