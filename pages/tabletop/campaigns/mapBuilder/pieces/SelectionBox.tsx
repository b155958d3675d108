import { type PanZoom, useDrawnByView } from "../../../basics/map/panZoom";
import type { Handle, PieceBox } from "../../../basics/map/pieceBoxes";
import styles from "./SelectionBox.module.css";

const GAP = 6;
/** On screen, at any zoom. */
const HANDLE = 14;

interface Props {
  box: PieceBox;
  /** At its corners, by which a piece is resized. */
  hasHandles: boolean;
  panZoom: PanZoom;
}

/** The frame around a selected piece, in the map's drawing. */
export const SelectionBox = ({ box: { x, y, w, h }, hasHandles, panZoom }: Props) => (
  <>
    <rect
      className={styles.frame}
      x={x - GAP}
      y={y - GAP}
      width={w + 2 * GAP}
      height={h + 2 * GAP}
    />
    {hasHandles && (
      <>
        <Corner name="nw" x={x} y={y} panZoom={panZoom} />
        <Corner name="ne" x={x + w} y={y} panZoom={panZoom} />
        <Corner name="se" x={x + w} y={y + h} panZoom={panZoom} />
        <Corner name="sw" x={x} y={y + h} panZoom={panZoom} />
      </>
    )}
  </>
);

interface CornerProps extends Pick<Props, "panZoom"> {
  name: Handle;
  x: number;
  y: number;
}

function Corner({ name, x, y, panZoom }: CornerProps) {
  const ref = useDrawnByView<SVGRectElement>(panZoom, (handle, { z }) =>
    handle.setAttribute("transform", `scale(${1 / z})`),
  );
  return (
    <g transform={`translate(${x} ${y})`}>
      <rect
        ref={ref}
        data-handle={name}
        className={styles.handle}
        x={-HANDLE / 2}
        y={-HANDLE / 2}
        width={HANDLE}
        height={HANDLE}
        rx={3}
      >
        <title>Drag to resize</title>
      </rect>
    </g>
  );
}
