import { type KeyboardEvent, useMemo, useRef } from "react";
import { moveStepOf } from "../../../foundation/arrowSteps";
import { useDropRow } from "../../../foundation/rows/useDropRow";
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
 * What is dropped on a row comes to stand above it. Alt and Shift with the arrows move the one that has the
 * focus, as they do nebulas.
 */
export function useMovableRow(id: string, { dragged, moveAbove, step }: RoleMoves) {
  return {
    ...useDropRow(id, dragged, (draggedId) => moveAbove(draggedId, id)),
    onKeyDown(event: KeyboardEvent): void {
      const by = moveStepOf(event);
      if (!by) return;
      event.preventDefault();
      step(id, by);
    },
  };
}
