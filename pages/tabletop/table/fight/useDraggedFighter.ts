import { type DragEvent, type FocusEvent, type RefObject, useState } from "react";
import { useCfStore } from "../../basics/cf";
import { moveFighter } from "./changes";

/** Makes a row something to drag, and to drop on: what is dropped takes its place. */
export function useDraggedFighter(tokenId: string, dragged: RefObject<string | null>) {
  const cf = useCfStore();
  const [isTarget, setTarget] = useState(false);
  /** The pointer marks words there, and drags nothing. */
  const [isWriting, setWriting] = useState(false);
  return {
    draggable: !isWriting,
    "data-drop": isTarget || undefined,

    onFocus: ({ target }: FocusEvent) => setWriting(target instanceof HTMLInputElement),
    onBlur: () => setWriting(false),

    onDragStart(event: DragEvent): void {
      event.dataTransfer.effectAllowed = "move";
      event.dataTransfer.setData("text/plain", "");
      dragged.current = tokenId;
    },
    onDragOver(event: DragEvent): void {
      if (!dragged.current || dragged.current === tokenId) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = "move";
      setTarget(true);
    },
    onDragLeave({ currentTarget, relatedTarget }: DragEvent): void {
      if (!(relatedTarget instanceof Node && currentTarget.contains(relatedTarget)))
        setTarget(false);
    },
    onDrop(event: DragEvent): void {
      event.preventDefault();
      setTarget(false);
      if (dragged.current) moveFighter(cf, dragged.current, tokenId);
      dragged.current = null;
    },
    onDragEnd(): void {
      dragged.current = null;
    },
  };
}
