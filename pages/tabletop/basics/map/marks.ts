// Each drawn piece of a map tells which one it is, so that it is found under the pointer.
import { PIECE_KINDS, type PieceKind } from "../../rules/builtMap";
import type { PieceRef } from "./pieces";

export const markOf = (kind: PieceKind, { id }: { id: string }) => ({
  "data-piece": `${kind}:${id}`,
});

export function pieceAt(target: EventTarget | null): PieceRef | null {
  const drawn = target instanceof Element ? target.closest<SVGElement>("[data-piece]") : null;
  const [name, ...id] = drawn?.dataset.piece?.split(":") ?? [];
  const kind = PIECE_KINDS.find((each) => each === name);
  return kind ? { kind, id: id.join(":") } : null;
}
