import { useLayoutEffect, useRef, useState } from "react";
import { whileWanted } from "../../answers/lateAnswers";
import { Emoji } from "../Emoji";
import { type Drawing, drawingOf } from "./drawings";
import { paint } from "./paint";
import styles from "./Sheet.module.css";

interface SheetProps {
  /** Row by row, with null for a cell to leave empty. A new list is painted anew. */
  emoji: (string | null)[];
  columns: number;
  /** Of one picture, in the middle of its square cell. */
  size: number;
}

const placeOf = (cell: number, columns: number) => ({
  width: `${100 / columns}%`,
  translate: `${(cell % columns) * 100}% ${Math.floor(cell / columns) * 100}%`,
});

const cellOf = ({ length }: unknown[], columns: number) =>
  `${100 / columns}% ${100 / Math.ceil(length / columns)}%`;

/**
 * Pictures on one canvas, laid over the element around it. As images or as shapes in the page, the
 * hundreds that pass while the grid scrolls take the browser too long to style and lay out.
 */
export function Sheet({ emoji, columns, size }: SheetProps) {
  const ref = useRef<HTMLCanvasElement>(null);
  /** The cells for which no pack has a drawing: their emoji are shown as in a text. */
  const [unpacked, setUnpacked] = useState<{ cell: number; text: string }[]>();

  useLayoutEffect(() => {
    const canvas = ref.current;
    if (!canvas) return;
    let drawings: (Drawing | null)[] | undefined;
    let box: ResizeObserverEntry | undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const repaint = () => drawings && box && paint(canvas, drawings, { columns, size, box });

    // Tells the first size too, and each change of zoom or screen.
    const observer = new ResizeObserver(([entry]) => {
      box = entry;
      // This runs within a frame, which must not wait for the painting.
      clearTimeout(timer);
      timer = setTimeout(repaint);
    });
    observer.observe(canvas, { box: "device-pixel-content-box" });

    const reading = Promise.all(emoji.map((text) => (text ? drawingOf(text) : null)));
    const forget = whileWanted(reading, (found) => {
      drawings = found;
      repaint();
      const missing = emoji.flatMap((text, cell) => (text && !found[cell] ? { cell, text } : []));
      setUnpacked(missing.length > 0 ? missing : undefined);
    });
    return () => {
      observer.disconnect();
      clearTimeout(timer);
      forget();
    };
  }, [emoji, columns, size]);

  return (
    <>
      <canvas
        ref={ref}
        className={styles.sheet}
        style={{ backgroundSize: cellOf(emoji, columns) }}
      />
      {unpacked?.map(({ cell, text }) => (
        <span
          key={cell}
          className={styles.cell}
          style={{ ...placeOf(cell, columns), fontSize: size }}
          aria-hidden="true"
        >
          <Emoji emoji={text} className={styles.standIn} />
        </span>
      ))}
    </>
  );
}
