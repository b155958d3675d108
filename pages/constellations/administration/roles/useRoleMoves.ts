import { type DragEvent, type KeyboardEvent, useMemo, useRef, useState } from "react";
import { moveStepOf } from "../../../foundation/arrowSteps";
import type { Detail } from "../../basics/details";
import { useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import { useChanges } from "../basics/changes";
import { orderAbove, orderStepped } from "./order";

export interface RoleMoves {
  /** The role that is dragged, if any is. */
  dragged: { current: string | null };
  moveAbove: (id: string, otherId: string) => void;
  step: (id: string, by: -1 | 1) => void;
}

/** Always the same, so that a drag draws only the rows that it passes. */
export function useRoleMoves(): RoleMoves {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const dragged = useRef<string>(null);
  return useMemo(() => {
    const save = (order: (newest: Detail) => string[]) =>
      void run((newest) => adminApi.orderRoles(constellationId, order(newest)));
    return {
      dragged,
      moveAbove: (id, otherId) => save((newest) => orderAbove(newest, id, otherId)),
      step: (id, by) => save((newest) => orderStepped(newest, id, by)),
    };
  }, [constellationId, run]);
}

/**
 * What makes a row something to drag, and to drop on: what is dropped comes to stand above it. Alt and Shift
 * with the arrows move the one that has the focus, as they do nebulas.
 */
export function useMovableRow(id: string, { dragged, moveAbove, step }: RoleMoves) {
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
      if (dragged.current && dragged.current !== id) moveAbove(dragged.current, id);
      dragged.current = null;
    },
    onDragEnd(): void {
      dragged.current = null;
    },

    onKeyDown(event: KeyboardEvent): void {
      const by = moveStepOf(event);
      if (!by) return;
      event.preventDefault();
      step(id, by);
    },
  };
}
