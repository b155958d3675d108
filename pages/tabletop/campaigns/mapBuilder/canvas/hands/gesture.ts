import type { Point } from "../../../../basics/map/panZoom";
import type { Handle } from "../../../../basics/map/pieceBoxes";
import type { PieceRef } from "../../../../basics/map/pieces";
import type { MapPoint } from "../../../../rules/map";

export interface MapPointer {
  /** In the window. */
  at: Point;
  /** On the map. */
  place: MapPoint;
  /** The same on the grid, or in whole pixels if it is free of that. */
  snapped: MapPoint;
  isFree: boolean;
}

export interface Press extends MapPointer {
  /** What was pressed. */
  piece: PieceRef | null;
  handle: Handle | null;
  hasShift: boolean;
  /** A key is held that adds to the selection. */
  adds: boolean;
  /** Of a double click. What lies there now was bared or laid by its first half. */
  isSecondHalf: boolean;
}

/** One drag, from where it was pressed. */
export interface Gesture {
  /** How the pointer looks meanwhile, if not as over what it has pressed. */
  cursor?: string;
  move: (pointer: MapPointer) => void;
  /** Null when nobody knows where it was let go. */
  end?: (pointer: MapPointer | null) => void;
}
