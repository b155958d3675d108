import { type DragEvent, type KeyboardEvent, useRef, useState } from "react";
import { LIST_STEPS } from "../arrowSteps";

const withMoved = <Item>(items: readonly Item[], from: number, to: number): Item[] =>
  items.toSpliced(from, 1).toSpliced(to, 0, ...items.slice(from, from + 1));

/**
 * Lets the rows of a list be dragged to another place, or moved there by the keys of their handles. A handle is
 * the first button of its row.
 */
export function useRowOrder<Item>(
  items: readonly Item[],
  onReorder: (items: Item[], to: number) => void,
) {
  const list = useRef<HTMLUListElement & HTMLOListElement>(null);
  const [dragged, setDragged] = useState<number | null>(null);

  const rowProps = (place: number) => ({
    draggable: items.length > 1,
    "data-dragged": place === dragged || undefined,
    onDragStart({ dataTransfer }: DragEvent): void {
      dataTransfer.effectAllowed = "move";
      dataTransfer.setData("text/plain", "");
      setDragged(place);
    },
    onDragOver(event: DragEvent): void {
      if (dragged === null) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = "move";
      if (place === dragged) return;
      onReorder(withMoved(items, dragged, place), place);
      setDragged(place);
    },
    onDrop: (event: DragEvent) => event.preventDefault(),
    onDragEnd: () => setDragged(null),
  });

  const handleProps = (place: number) => ({
    onKeyDown(event: KeyboardEvent): void {
      const step = LIST_STEPS.get(event.key);
      if (!step) return;
      event.preventDefault();
      const to = place + step;
      if (to < 0 || to >= items.length) return;
      onReorder(withMoved(items, place, to), to);
      // The rows stay where they are, and what they show moves: the keys go on with the same item.
      list.current?.children[to]?.querySelector("button")?.focus();
    },
  });

  return { list, rowProps, handleProps };
}
