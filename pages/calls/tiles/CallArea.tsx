import type { ComponentProps, CSSProperties } from "react";
import styles from "./CallArea.module.css";
import { FlipBox } from "./FlipBox";
import { flipKey } from "./flip";
import { type CallGrid, type CallLayout, type CallView, leastHeight } from "./grid";

interface Props extends Omit<ComponentProps<"div">, "className" | "style" | "ref"> {
  layout: CallLayout;
  view: CallView;
  /** Of everybody who has a tile. When people come and go, the others slide to their new places. */
  ids: readonly string[];
  /** From `gridFor`. The other layouts go by the room there is. */
  grid: CallGrid;
  /** Of the shared screen: width over height. */
  screenShape?: number;
  /** The controls of the call are out of sight, and so are the buttons on the tiles. */
  faded?: boolean;
}

/**
 * Arranges the tiles that are its children, within the height that `--area-height` allows. In "frame", the
 * first fills the area; in "pinned" and "screen", a `TileColumn` comes second; in "watch" that is all there
 * is. Tiles keyed by person keep their pictures while they move.
 */
export function CallArea({ layout, view, ids, grid, screenShape, faded = false, ...box }: Props) {
  return (
    <FlipBox
      flipKey={flipKey(ids, layout === "side" ? "grid" : layout)}
      className={`${styles.area} ${styles[layout]}`}
      data-view={view}
      data-faded={faded}
      data-last-row={ids.length % grid.columns}
      style={
        {
          "--columns": grid.columns,
          "--tile-height": `${grid.height}px`,
          "--least-height": `${leastHeight(grid)}px`,
          "--screen-shape": screenShape,
        } as CSSProperties
      }
      {...box}
    />
  );
}

interface ColumnProps extends Omit<ComponentProps<"div">, "className"> {
  /** Two tiles beside each other; of an odd number, the first is as wide as both. */
  double?: boolean;
}

/** Everybody beside what is large. */
export const TileColumn = ({ double = false, ...column }: ColumnProps) => (
  <div className={styles.column} data-double={double} {...column} />
);
