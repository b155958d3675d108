import { type DragEvent, useState } from "react";

/**
 * Makes a row something to drag, and to drop on. All rows of a list share `dragged`, which holds the id of the
 * one that is under way: a drag draws only the rows that it passes.
 */
export function useDropRow(
  id: string,
  dragged: { current: string | null },
  onDrop: (draggedId: string) => void,
) {
  const [isTarget, setTarget] = useState(false);
  return {
    draggable: true,
    "data-drop": isTarget || undefined,

    onDragStart({ dataTransfer }: DragEvent): void {
      dataTransfer.effectAllowed = "move";
      dataTransfer.setData("text/plain", "");
      dragged.current = id;
    },
    onDragOver(event: DragEvent): void {
      if (!dragged.current || dragged.current === id) return;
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
      if (dragged.current && dragged.current !== id) onDrop(dragged.current);
      dragged.current = null;
    },
    onDragEnd(): void {
      dragged.current = null;
    },
  };
}
