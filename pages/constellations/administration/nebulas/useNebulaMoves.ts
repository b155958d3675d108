import { type DragEvent, type KeyboardEvent, useState } from "react";
import { moveStepOf } from "../../../foundation/arrowSteps";
import { reveal } from "../../../foundation/reveal";
import {
  moveInto,
  moveNebula,
  placeAsIn,
  type Rows,
  rowKey,
  type SidebarRow,
  stepNebula,
} from "../../basics/nebulas/order";
import { useArrange } from "./arranging";

/** Heads the nebulas that are in no category. */
export const LOOSE_KEY = rowKey({ kind: "cat", id: "" });

const elementAround = (target: EventTarget) =>
  (target as Element).closest<HTMLElement>("[data-row]");

/**
 * Lets nebulas be dragged onto another, before which they go, or onto a group, to its end. Alt and Shift with the
 * arrows move the one that has the focus, as in the sidebar. Each row carries its key in `data-row`.
 */
export function useNebulaMoves(rows: Rows) {
  const arrange = useArrange();
  const [dragged, setDragged] = useState<SidebarRow | null>(null);
  const [target, setTarget] = useState<string | null>(null);
  const rowOf = (element: HTMLElement | null) =>
    rows.find((row) => rowKey(row) === element?.dataset.row);

  function end(): void {
    setDragged(null);
    setTarget(null);
  }

  // One that has left the page hears no end of its drag.
  if (dragged && !rows.some(({ id }) => id === dragged.id)) end();

  /** The key of the row that takes the drop. A gap belongs to the group above it. */
  function aim({ target, currentTarget: list, clientY }: DragEvent): string | null {
    const over = elementAround(target);
    if (over) return over.dataset.row ?? null;
    const elements = [...list.querySelectorAll<HTMLElement>("[data-row]")];
    const above = elements.findLast((each) => each.getBoundingClientRect().top <= clientY);
    const row = rowOf(above ?? null);
    const categoryId = row?.kind === "neb" ? row.categoryId : row?.id;
    return rowKey({ kind: "cat", id: categoryId ?? "" });
  }

  function drop(moved: SidebarRow, key: string): void {
    const over = rows.find((row) => rowKey(row) === key);
    const order =
      over?.kind === "neb"
        ? moveNebula(rows, moved.id, rows.indexOf(over))
        : moveInto(rows, moved.id, over?.id ?? null);
    void arrange(moved.id, (newest) => placeAsIn(order, moved, newest));
  }

  const list = {
    onDragStart({ target, dataTransfer }: DragEvent): void {
      const element = target as HTMLElement;
      const row = rowOf(element);
      if (!row) return;
      dataTransfer.effectAllowed = "move";
      dataTransfer.setData("text/plain", "");
      setDragged(row);
      element.addEventListener("dragend", end, { once: true });
    },
    onDragOver(event: DragEvent): void {
      if (!dragged) return;
      const key = aim(event);
      const isOwn = key === rowKey(dragged);
      setTarget(isOwn ? null : key);
      if (isOwn) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = "move";
    },
    onDragLeave({ currentTarget, relatedTarget }: DragEvent): void {
      if (!currentTarget.contains(relatedTarget as Node | null)) setTarget(null);
    },
    onDrop(event: DragEvent): void {
      if (!dragged) return;
      event.preventDefault();
      const key = aim(event);
      end();
      if (key && key !== rowKey(dragged)) drop(dragged, key);
    },

    onKeyDown(event: KeyboardEvent): void {
      const step = moveStepOf(event);
      const element = elementAround(event.target);
      const row = rowOf(element);
      if (!step || row?.kind !== "neb" || !element?.matches("[draggable=true]")) return;
      event.preventDefault();
      void arrange(row.id, (newest) => stepNebula(newest, row.id, step)).then(() => {
        if (element.contains(document.activeElement)) reveal(element);
      });
    },
  };
  return { dragged: dragged && rowKey(dragged), target, list };
}
