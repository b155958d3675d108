import { type DragEvent, useState } from "react";
import { reuse } from "../../../foundation/answers/reuse";
import { canGather, folderWith, type Rail, type Target } from "./items";

/** The middle of an item takes what is dropped there, as parts of its height. */
const MIDDLE = { from: 0.28, to: 0.72 };

const boxOf = (element: Element) => element.getBoundingClientRect();

/** The last that begins above the pointer. Gaps belong to what is above them. */
const elementAt = (elements: readonly HTMLElement[], y: number) =>
  elements.findLast((each) => boxOf(each).top <= y) ?? elements[0];

interface Props {
  rail: Rail;
  /** Whether folders are known. */
  mayGather: boolean;
  onDrop: (id: string, target: Target) => void;
}

/**
 * Lets what the strip lists be dragged to another place. Each element carries its id in `data-rail`: an item,
 * and in a folder its head and its constellations.
 */
export function useRailDrag({ rail, mayGather, onDrop }: Props) {
  const [dragged, setDragged] = useState<string | null>(null);
  const [target, setTarget] = useState<Target | null>(null);

  function end(): void {
    setDragged(null);
    setTarget(null);
  }

  const isItem = rail.some(({ id }) => id === dragged);
  // Its constellation, or the folder itself, has gone meanwhile.
  if (dragged && !isItem && !folderWith(rail, dragged)) end();

  function aim({ currentTarget: list, clientY: y }: DragEvent, id: string): Target | null {
    const item = elementAt([...list.children] as HTMLElement[], y);
    if (!item) return null;
    const isFolder = rail.some(({ folder }) => folder?.id === id);
    const isPast = isFolder || y > boxOf(item).bottom;
    const parts = isPast ? [] : [...item.querySelectorAll<HTMLElement>("[data-rail]")];
    const over = elementAt(parts, y) ?? item;
    const { top, height } = boxOf(over);
    const part = (y - top) / height;
    const overId = over.dataset.rail ?? "";
    const isOnto = part > MIDDLE.from && part < MIDDLE.to;
    if (isOnto && mayGather && canGather(rail, id, overId)) return { id: overId, place: "onto" };
    return { id: overId, place: part < 0.5 ? "before" : "after" };
  }

  const list = {
    onDragStart({ target, dataTransfer }: DragEvent): void {
      const element = target as HTMLElement;
      const { rail: id } = element.dataset;
      if (!id) return;
      const button = element.closest("button") ?? element.querySelector("button");
      dataTransfer.effectAllowed = "move";
      dataTransfer.setData("text/plain", button?.title ?? "");
      setDragged(id);
      // Told to the element itself: a folder that comes or goes meanwhile takes it off the page.
      element.addEventListener("dragend", end, { once: true });
    },
    onDragOver(event: DragEvent): void {
      if (!dragged) return;
      event.preventDefault();
      event.dataTransfer.dropEffect = "move";
      const aimed = aim(event, dragged);
      setTarget((last) => reuse(last, aimed));
    },
    onDragLeave({ currentTarget, relatedTarget }: DragEvent): void {
      if (!currentTarget.contains(relatedTarget as Node | null)) setTarget(null);
    },
    onDrop(event: DragEvent): void {
      const aimed = dragged && aim(event, dragged);
      if (!dragged || !aimed) return;
      event.preventDefault();
      end();
      onDrop(dragged, aimed);
    },
  };
  return { dragged, target, list };
}
