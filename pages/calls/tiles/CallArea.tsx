import type { ComponentProps, CSSProperties } from "react";
import styles from "./CallArea.module.css";
import { FlipBox } from "./FlipBox";
import { flipKey } from "./flip";
import { areaHeight, type CallGrid, type CallLayout, type CallView, leastHeight } from "./grid";

interface Props extends Omit<ComponentProps<"div">, "className" | "style" | "ref"> {
  layout: CallLayout;
  view: CallView;
  /** Of everybody who has a tile. When people come and go, the others slide to their new places. */
  ids: readonly string[];
  /** From `gridFor`. The other layouts go by the room there is. */
  grid: CallGrid;
  /** The controls of the call are out of sight, and so are the buttons on the tiles. */
  faded?: boolean;
}

/**
 * Arranges the tiles that are its children. In "pinned", the second child is a `TileColumn`; in "frame",
 * the first fills the area. Tiles keyed by person keep their pictures while they move.
 */
export function CallArea({ layout, view, ids, grid, faded = false, ...box }: Props) {
  return (
    <FlipBox
      flipKey={flipKey(ids, layout === "side" ? "grid" : layout)}
      className={`${styles.area} ${styles[layout]}`}
      data-view={view}
      data-faded={faded}
      style={
        {
          "--area-height": areaHeight(layout, view),
          "--columns": grid.columns,
          "--tile-height": `${grid.height}px`,
          "--least-height": `${leastHeight(grid)}px`,
        } as CSSProperties
      }
      {...box}
    />
  );
}

/** Everybody but the pinned person. */
export const TileColumn = (column: Omit<ComponentProps<"div">, "className">) => (
  <div className={styles.column} {...column} />
);
