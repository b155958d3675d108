/*
 * Lays GIFs out in two columns of buttons, and a set of grey places while there are none to show.
 * Column heights are worked out from the sizes in the records, so the layout needs no loaded
 * picture. A click hands the whole record to onPick.
 */
import { memo } from "react";
import type { Gif } from "../../../bridge/records/Gif";
import { LAZY } from "../attachments/pictures";
import styles from "./GifGrid.module.css";
import { gifSize, gifUrl } from "./pictures";

const COLUMN_WIDTH = 174;
const PLACEHOLDERS = [0, 1, 2, 3];

/**
 * Just the ratio of the two sides is used here; the pixel size follows from the column's CSS.
 */
const shapeOf = (gif: Gif) => gifSize(gif, COLUMN_WIDTH);

/** Each goes under the shorter column, so none moves when more come. */
function inColumns(gifs: Gif[]): [left: Gif[], right: Gif[]] {
  const columns: [Gif[], Gif[]] = [[], []];
  // Sums of height over width, so in units of one column width.
  const heights: [number, number] = [0, 0];
  for (const gif of gifs) {
    const { width, height } = shapeOf(gif);
    // A tie goes left. With ratios 3, 1, 1, 1, 1 the first goes left, the next three right, and at
    // 3 against 3 the fifth goes left.
    const shorter = heights[1] < heights[0] ? 1 : 0;
    columns[shorter].push(gif);
    // A very narrow GIF can round to a width of 0; the 1 keeps the sum finite.
    heights[shorter] += height / Math.max(1, width);
  }
  return columns;
}

interface Props {
  gifs: Gif[];
  onPick: (gif: Gif) => void;
}

/** Two columns. A picture's place is there before the picture. */
export const GifGrid = memo(function GifGrid({ gifs, onPick }: Props) {
  const [left, right] = inColumns(gifs);
  const column = (own: Gif[]) => (
    <div>
      {own.map((gif) => {
        const { width, height } = shapeOf(gif);
        return (
          <button
            key={gif.id}
            type="button"
            title={gif.title}
            aria-label={`Send GIF: ${gif.title}`}
            style={{ aspectRatio: `${width} / ${height}` }}
            onClick={() => onPick(gif)}
          >
            <img {...LAZY} src={gifUrl(gif.id, "small") || undefined} alt="" />
          </button>
        );
      })}
    </div>
  );
  return (
    <div className={styles.columns}>
      {column(left)}
      {column(right)}
    </div>
  );
});

export function GifGridSkeleton() {
  // The place shifts the pattern, so the columns differ: 90, 120, 150, 90 beside 120, 150, 90,
  // 120.
  const column = (place: number) => (
    <div>
      {PLACEHOLDERS.map((row) => (
        <span key={row} style={{ height: 90 + ((row + place) % 3) * 30 }} />
      ))}
    </div>
  );
  return (
    <div role="status" aria-busy="true" aria-label="Loading GIFs" className={styles.columns}>
      {column(0)}
      {column(1)}
    </div>
  );
}
