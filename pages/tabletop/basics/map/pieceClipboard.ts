// Copied pieces of built maps. They can be pasted into any other map, as long as their person is here.
import { isRecord } from "../../../../bridge/checks";
import type { KeptMap } from "../../../../bridge/records/tabletop/Scene";
import { perSession } from "../../../foundation/answers/session";
import type { PieceKind } from "../../rules/builtMap";
import type { MapGrid } from "../../rules/map";
import { pieceId } from "../ids";
import {
  changePiece,
  existing,
  type KeptPiece,
  keptPieces,
  omit,
  type PieceRef,
  PREFIX,
  translate,
} from "./pieces";
import { readMap } from "./readMap";

interface Copied {
  kind: PieceKind;
  kept: KeptPiece;
}

const clipboard = perSession(() => ({ copied: [] as Copied[], pastes: 0 }));

/** Tells how many there were to copy. */
export function copyPieces(map: KeptMap, refs: readonly PieceRef[]): number {
  const copied = existing(map, refs).flatMap(({ kind, id }): Copied[] => {
    const kept = keptPieces(map, kind).find((each) => isRecord(each) && each.id === id);
    return isRecord(kept) ? [{ kind, kept }] : [];
  });
  Object.assign(clipboard(), { copied, pastes: 0 });
  return copied.length;
}

/** Each time one cell further on. Null when nothing was copied. */
export function pastePieces(
  map: KeptMap,
  { size }: MapGrid,
): { map: KeptMap; refs: PieceRef[] } | null {
  const memory = clipboard();
  if (memory.copied.length === 0) return null;
  memory.pastes++;
  const by = size * memory.pastes;
  const layers = new Set(readMap(map).layers?.map(({ id }) => id));
  const next = { ...map };
  const refs = memory.copied.map(({ kind, kept }) => {
    const id = pieceId(PREFIX[kind]);
    const piece = changePiece(kept, kind, (old) => {
      const moved = { ...translate(old, by, by), id };
      return moved.layer === undefined || layers.has(moved.layer) ? moved : omit(moved, "layer");
    });
    next[kind] = [...keptPieces(next, kind), piece];
    return { kind, id };
  });
  return { map: next, refs };
}
