// The order of rows, changed from their menu or by dragging.
import { type DragEvent, useState } from "react";

export type Reorder = (ids: string[]) => void;

interface Marker {
  id: string;
  edge: "above" | "below";
}

/** `to` is a place among the others. */
export const withMoved = (ids: readonly string[], id: string, to: number): string[] =>
  ids.filter((other) => other !== id).toSpliced(to, 0, id);

/** Gives the attributes that make a row something to drag, and to drop on. */
export function useRowDrag(ids: readonly string[], onReorder: Reorder) {
  const [dragged, setDragged] = useState<string | null>(null);
  const [marker, setMarker] = useState<Marker | null>(null);

  function onDragEnd(): void {
    setDragged(null);
    setMarker(null);
  }

  // A row that has left the page hears no end of its drag.
  if (dragged && !ids.includes(dragged)) onDragEnd();

  function onDrop(event: DragEvent): void {
    if (!dragged) return;
    event.preventDefault();
    // On itself, which is not among the others, it changes nothing.
    const place = ids.filter((id) => id !== dragged).indexOf(marker?.id ?? "");
    const offset = marker?.edge === "below" ? 1 : 0;
    if (place >= 0) onReorder(withMoved(ids, dragged, place + offset));
    onDragEnd();
  }

  return (id: string) => ({
    draggable: ids.length > 1,
    "data-dragged": id === dragged || undefined,
    "data-drop": id === marker?.id && id !== dragged ? marker.edge : undefined,
    onDrop,
    onDragEnd,

    onDragStart({ dataTransfer }: DragEvent): void {
      dataTransfer.effectAllowed = "move";
      dataTransfer.setData("text/plain", id);
      setDragged(id);
    },

    onDragOver(event: DragEvent): void {
      if (!dragged) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = "move";
      const { top, height } = event.currentTarget.getBoundingClientRect();
      const edge = event.clientY < top + height / 2 ? "above" : "below";
      if (id !== marker?.id || edge !== marker.edge) setMarker({ id, edge });
    },
  });
}
