import type { CSSProperties } from "react";
import { HANDLES, type Handle, type PieceBox } from "../../../basics/map/pieceBoxes";
import styles from "./SelectionBox.module.css";

const GAP = 6;

interface Props {
  box: PieceBox;
  /** At its corners, by which a piece is resized. */
  hasHandles: boolean;
}

/** The frame around a selected piece, among the marks on the map. */
export const SelectionBox = ({ box, hasHandles }: Props) => (
  <>
    <rect
      className={styles.frame}
      x={box.x - GAP}
      y={box.y - GAP}
      width={box.w + 2 * GAP}
      height={box.h + 2 * GAP}
    />
    {hasHandles && HANDLES.map((name) => <Corner key={name} name={name} box={box} />)}
  </>
);

/** Which way out of the box that corner lies. What has no size has no way out. */
const outwards = (size: number, isEnd: boolean) => size && (isEnd ? 1 : -1);

function Corner({ name, box: { x, y, w, h } }: { name: Handle; box: PieceBox }) {
  const [isRight, isLower] = [name.endsWith("e"), name.startsWith("s")];
  const room = {
    "--x": outwards(w, isRight),
    "--y": outwards(h, isLower),
    "--w": `${w}px`,
    "--h": `${h}px`,
  };
  return (
    <g transform={`translate(${isRight ? x + w : x} ${isLower ? y + h : y})`}>
      <rect data-handle={name} className={styles.handle} style={room as CSSProperties}>
        <title>Drag to resize</title>
      </rect>
    </g>
  );
}
