// What is done with the pieces that are selected, by their buttons and by keys alike.

import { piecesIn } from "../../../basics/map/pieceBoxes";
import { copyPieces, pastePieces } from "../../../basics/map/pieceClipboard";
import { findPiece, mapPieces, omit, type PieceRef } from "../../../basics/map/pieces";
import type { BuiltPiece } from "../../../rules/builtMap";
import type { DeskStore } from "../desk";
import { changeMap, type OpenScene, type OpenSceneStore, select } from "../openScene";

/** For the status line. */
type Say = (text: string) => void;

const FAR = 1_000_000;

/** In one step. Nothing happens while none is selected. */
function changeSelected(open: OpenSceneStore, change: (piece: BuiltPiece) => BuiltPiece | null) {
  const { selection } = open.getState();
  if (selection.length > 0) changeMap(open, (built) => mapPieces(built, selection, change));
}

export function removeSelected(open: OpenSceneStore): void {
  changeSelected(open, () => null);
  select(open, []);
}

/** Whether there are some, and players see none of them for their own sake. */
export const areAllHidden = ({ draft, selection }: OpenScene): boolean =>
  selection.length > 0 && selection.every((ref) => findPiece(draft.built, ref)?.hidden === true);

export const hideSelected = (open: OpenSceneStore, hides: boolean): void =>
  changeSelected(open, (piece) => {
    const shown = omit(piece, "hidden");
    return hides ? { ...shown, hidden: true } : shown;
  });

export const toggleHidden = (open: OpenSceneStore): void =>
  hideSelected(open, !areAllHidden(open.getState()));

/** An empty id stands for the base map. */
export const putOnLayer = (open: OpenSceneStore, layer: string): void =>
  changeSelected(open, (piece) => {
    const free = omit(piece, "layer");
    return layer ? { ...free, layer } : free;
  });

export function copySelected(open: OpenSceneStore, say: Say): void {
  const { draft, selection } = open.getState();
  if (selection.length === 0) return;
  const count = copyPieces(draft.built, selection);
  say(count === 1 ? "Copied. Ctrl+V pastes it." : `Copied ${count} pieces. Ctrl+V pastes them.`);
}

export function pasteCopied(open: OpenSceneStore, say: Say): void {
  const { built, grid } = open.getState().draft;
  const pasted = pastePieces(built, grid);
  if (!pasted) {
    say("Copy something first (select it, then Ctrl+C).");
    return;
  }
  changeMap(open, () => pasted.map);
  select(open, pasted.refs);
}

export function duplicateSelected(open: OpenSceneStore, say: Say): void {
  if (open.getState().selection.length === 0) return;
  copySelected(open, say);
  pasteCopied(open, say);
}

/** With the tool for it. Notes only while they show. */
export function selectAll(open: OpenSceneStore, desk: DeskStore): void {
  const { shown } = desk.getState();
  const all: PieceRef[] = piecesIn(
    open.getState().draft.built,
    [-FAR, -FAR],
    [FAR, FAR],
    shown.notes,
  );
  desk.setState({ tool: "select" });
  select(open, all);
}
