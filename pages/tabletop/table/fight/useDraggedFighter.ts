import { type FocusEvent, type RefObject, useState } from "react";
import { useDropRow } from "../../../foundation/rows/useDropRow";
import { useCfStore } from "../../basics/cf";
import { moveFighter } from "./changes";

/** What is dropped on a row takes its place. */
export function useDraggedFighter(tokenId: string, dragged: RefObject<string | null>) {
  const cf = useCfStore();
  /** The pointer marks words there, and drags nothing. */
  const [isWriting, setWriting] = useState(false);
  return {
    ...useDropRow(tokenId, dragged, (draggedId) => moveFighter(cf, draggedId, tokenId)),
    draggable: !isWriting,
    onFocus: ({ target }: FocusEvent) => setWriting(target instanceof HTMLInputElement),
    onBlur: () => setWriting(false),
  };
}
