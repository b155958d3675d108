// What is done with the layers of the map. An empty id stands for the base map.
import type { KeptMap } from "../../../../../bridge/records/tabletop/Scene";
import { pieceId } from "../../../basics/ids";
import { hideLayers, mapLayers, withLayer } from "../../../basics/map/layers";
import { listOf, mapPieces, omit, type PieceRef } from "../../../basics/map/pieces";
import { readMap } from "../../../basics/map/readMap";
import { type BuiltPiece, PIECE_KINDS } from "../../../rules/builtMap";
import type { DeskStore } from "../desk";
import { changeMap, type OpenSceneStore, select } from "../openScene";

/** As it is called where it has to be named, also while somebody writes it anew. */
export const nameOfLayer = ({ name }: { name: string }): string => name.trim() || "Layer";

/** How many pieces lie on each. */
export function countByLayer(built: KeptMap): ReadonlyMap<string, number> {
  const counts = new Map<string, number>();
  for (const kind of PIECE_KINDS) {
    for (const { layer = "" } of listOf(built, kind)) {
      counts.set(layer, (counts.get(layer) ?? 0) + 1);
    }
  }
  return counts;
}

const piecesOn = (built: KeptMap, id: string): PieceRef[] =>
  PIECE_KINDS.flatMap((kind) => {
    const pieces: BuiltPiece[] = listOf(built, kind);
    return pieces.filter(({ layer = "" }) => layer === id).map((piece) => ({ kind, id: piece.id }));
  });

/** What is drawn from now on goes there. */
export const drawOn = (open: OpenSceneStore, drawLayer: string): void =>
  open.setState({ drawLayer });

/** Players don't see it yet, nor what is drawn next. */
export function addLayer(open: OpenSceneStore): void {
  const id = pieceId("l");
  changeMap(open, (built) => {
    const { layers = [] } = readMap(built);
    return withLayer(built, { id, name: `Layer ${layers.length + 1}`, hidden: true });
  });
  drawOn(open, id);
}

export const renameLayer = (open: OpenSceneStore, id: string, name: string): void =>
  changeMap(open, (built) =>
    mapLayers(built, (layer) => (layer.id === id ? { ...layer, name } : layer)),
  );

export const hideLayer = (open: OpenSceneStore, id: string, hides: boolean): void =>
  changeMap(open, (built) => hideLayers(built, (each) => (each === id ? hides : undefined)));

/** Its pieces come to lie on the base map. */
export const deleteLayer = (open: OpenSceneStore, id: string): void =>
  changeMap(open, (built) => {
    const freed = mapPieces(built, piecesOn(built, id), (piece) => omit(piece, "layer"));
    return mapLayers(freed, (layer) => (layer.id === id ? null : layer));
  });

/** Selects all that lies there, with the tool for it. */
export function pickLayer(open: OpenSceneStore, desk: DeskStore, id: string): void {
  desk.setState({ tool: "select" });
  select(open, piecesOn(open.getState().draft.built, id));
}
