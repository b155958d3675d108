/*
 * Draws a box around each selected piece, and the outline of selected terrain that has points.
 */
import { Fragment } from "react";
import { boxOf } from "../../../basics/map/pieceBoxes";
import { type BuiltMap, PIECE_KINDS } from "../../../rules/builtMap";
import { useOpenScene } from "../openScene";
import { SelectionBox } from "../pieces/SelectionBox";
import styles from "./BuilderMap.module.css";

/** Around the selected pieces. The map is as it shows, with those in the hand. */
export function SelectionFrames({ built }: { built: BuiltMap }) {
  const selection = useOpenScene((open) => open.selection);
  const keyOf = (kind: string, id: string) => `${kind}:${id}`;
  const keys = new Set(selection.map(({ kind, id }) => keyOf(kind, id)));
  // Searches the map it is given, not the draft, so frames follow pieces that are being dragged,
  // and a selected ref without a piece there draws nothing.
  const pieces = PIECE_KINDS.flatMap((kind) =>
    (built[kind] ?? []).map((piece) => ({ kind, piece, key: keyOf(kind, piece.id) })),
  ).filter(({ key }) => keys.has(key));
  // Handles need a single framed piece, as pick in hands/presses.ts resizes only then.
  return pieces.map(({ kind, piece, key }) => (
    <Fragment key={key}>
      {kind === "terrain" && "points" in piece && (
        <polygon className={styles.chosenArea} points={piece.points.join(" ")} />
      )}
      <SelectionBox box={boxOf(piece)} hasHandles={pieces.length === 1 && kind !== "notes"} />
    </Fragment>
  ));
}
