import type { PieceBox } from "../../../basics/map/pieceBoxes";

interface Props {
  box: PieceBox;
  /** At its corners, by which a piece is resized. */
  hasHandles: boolean;
  /** Pixels of the window for one of the map. */
  zoom: number;
}

/** The frame around a selected piece, in the map's drawing. */
export const SelectionBox = ({ box }: Props) => <rect x={box.x} y={box.y} />;
