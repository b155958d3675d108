// What is done with the pieces that are selected, by their buttons and by keys alike. "Undo" may have taken
// some of them off the map: those count for nothing until they are back.
import { piecesIn } from "../../../basics/map/pieceBoxes";
import { copyPieces, pastePieces } from "../../../basics/map/pieceClipboard";
import { listOf, mapPieces, omit } from "../../../basics/map/pieces";
import { type BuiltPiece, PIECE_KINDS } from "../../../rules/builtMap";
import type { DeskStore } from "../desk";
import { changeMap, type OpenScene, type OpenSceneStore, select, selected } from "../openScene";

/** For the status line. */
type Say = (text: string) => void;

const FAR = 1_000_000;

/** In one step. Nothing happens while none is selected. */
export function changeSelected(
  open: OpenSceneStore,
  change: (piece: BuiltPiece) => BuiltPiece | null,
): void {
  const refs = selected(open.getState());
  if (refs.length > 0) changeMap(open, (built) => mapPieces(built, refs, change));
}

export function removeSelected(open: OpenSceneStore): void {
  changeSelected(open, () => null);
  select(open, []);
}

/** There may be a thousand. */
const piecesOf = ({ draft, selection }: OpenScene): BuiltPiece[] =>
  PIECE_KINDS.flatMap((kind) => {
    const ids = new Set(selection.filter((ref) => ref.kind === kind).map(({ id }) => id));
    const pieces: BuiltPiece[] = ids.size > 0 ? listOf(draft.built, kind) : [];
    return pieces.filter(({ id }) => ids.has(id));
  });

/** Whether there are some, and players see none of them for their own sake. */
export function areAllHidden(open: OpenScene): boolean {
  const pieces = piecesOf(open);
  return pieces.length > 0 && pieces.every(({ hidden }) => hidden);
}

export const hideSelected = (open: OpenSceneStore, hides: boolean): void =>
  changeSelected(open, (piece) => {
    const shown = omit(piece, "hidden");
    return hides ? { ...shown, hidden: true } : shown;
  });

export const toggleHidden = (open: OpenSceneStore): void =>
  hideSelected(open, !areAllHidden(open.getState()));

/** The one on which all of them lie, empty for the base map. Null when they lie on several. */
export function commonLayer(open: OpenScene): string | null {
  const layers = piecesOf(open).map(({ layer = "" }) => layer);
  const [first = ""] = layers;
  return layers.every((layer) => layer === first) ? first : null;
}

/** An empty id stands for the base map. */
export const putOnLayer = (open: OpenSceneStore, layer: string): void =>
  changeSelected(open, (piece) => {
    const free = omit(piece, "layer");
    return layer ? { ...free, layer } : free;
  });

export function copySelected(open: OpenSceneStore, say: Say): void {
  const refs = selected(open.getState());
  if (refs.length === 0) return;
  const count = copyPieces(open.getState().draft.built, refs);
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
  if (selected(open.getState()).length === 0) return;
  copySelected(open, say);
  pasteCopied(open, say);
}

/** With the tool for it. Notes only while they show. */
export function selectAll(open: OpenSceneStore, desk: DeskStore): void {
  const { shown } = desk.getState();
  const all = piecesIn(open.getState().draft.built, [-FAR, -FAR], [FAR, FAR], shown.notes);
  desk.setState({ tool: "select" });
  select(open, all);
}

/**
 * No step for "Undo", which leaves the words alone: they go into every map that it may bring back, or it
 * would take them away without a word.
 */
export function writeNote(open: OpenSceneStore, id: string, text: string): void {
  const write = (built: OpenScene["draft"]["built"]) =>
    mapPieces(built, [{ kind: "notes", id }], (note) => ({ ...note, text }));
  open.setState(({ draft, past, future }) => ({
    draft: { ...draft, built: write(draft.built) },
    past: past.map(write),
    future: future.map(write),
    isUnsaved: true,
  }));
}
