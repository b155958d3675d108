import { memo, useDeferredValue, useMemo } from "react";
import { CustomEmojiImg } from "../custom/CustomEmojiImg";
import { type EmojiSection, withTone } from "../data";
import styles from "./Grid.module.css";
import { Sheet } from "./Sheet";
import { COLUMNS } from "./spots";
import { useRows } from "./useRows";

export const BLOCK_SIZE = 2 * COLUMNS;
const PICTURE_SIZE = 28;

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
 * blocks at most, and only a block near the visible rows holds its pictures.
 */
export const Block = memo(function Block({ section, from, start, tone, active }: BlockProps) {
  const items = useMemo(() => section.emoji.slice(from, from + BLOCK_SIZE), [section, from]);
  const standard = useMemo(
    () => items.map((info) => (info.custom ? null : withTone(info, tone))),
    [items, tone],
  );
  const { isNear, rowsProps } = useRows(start, items.length);
  const isDrawn = useDeferredValue(true, isNear) || isNear || active !== undefined;
  // A canvas that outlived a change of height would stretch its old pictures until it is painted.
  const rows = Math.ceil(items.length / COLUMNS);

  return (
    <div className={styles.block} {...rowsProps}>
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
            {isNear && info.custom && <CustomEmojiImg emoji={info.custom} />}
          </button>
        ))}
      {isNear && <Sheet key={rows} emoji={standard} columns={COLUMNS} size={PICTURE_SIZE} />}
    </div>
  );
});
