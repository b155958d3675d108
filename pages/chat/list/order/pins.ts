// The order of the pinned chats, changed from the menu or by dragging.
import { type DragEvent, useState } from "react";

type Reorder = (ids: string[]) => void;

interface Marker {
  id: string;
  edge: "above" | "below";
}

/** `to` is a place among the others. Nothing is sent for a chat that is there already. */
export function movePin(ids: readonly string[], id: string, to: number, onReorder: Reorder): void {
  const moved = ids.filter((other) => other !== id).toSpliced(Math.max(0, to), 0, id);
  if (moved.some((other, place) => other !== ids[place])) onReorder(moved);
}

function dropPin(ids: readonly string[], id: string, marker: Marker, onReorder: Reorder): void {
  const target = ids.filter((other) => other !== id).indexOf(marker.id);
  if (target < 0) return;
  movePin(ids, id, marker.edge === "below" ? target + 1 : target, onReorder);
}

/** Gives the attributes that make a pinned row something to drag, and to drop on. */
export function usePinDrag(ids: readonly string[], onReorder: Reorder) {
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
    if (marker) dropPin(ids, dragged, marker, onReorder);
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
