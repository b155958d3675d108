// A nebula that is dragged out of a list, to the sidebar of the main window.
import type { DragEvent } from "react";
import { id, orNull, shape } from "../../../bridge/shape";
import { sessionStore } from "../../foundation/answers/session";

const NEBULA_DRAG = "application/x-nimbro-nebula";

const dragged = orNull(shape({ constellationId: id, nebulaId: id }));

/** Whether one is on its way. */
export const useNebulaDrag = sessionStore(() => ({ isDragged: false }));

export function startNebulaDrag(
  { dataTransfer }: DragEvent,
  nebula: { constellationId: string; nebulaId: string },
): void {
  dataTransfer.setData(NEBULA_DRAG, JSON.stringify(nebula));
  dataTransfer.effectAllowed = "copy";
  useNebulaDrag.setState({ isDragged: true });
}

export const endNebulaDrag = () => useNebulaDrag.setState({ isDragged: false });

export const carriesNebula = ({ dataTransfer }: DragEvent) =>
  dataTransfer.types.includes(NEBULA_DRAG);

/** Null for a drop of something else. */
export function droppedNebula({ dataTransfer }: DragEvent) {
  try {
    return dragged(JSON.parse(dataTransfer.getData(NEBULA_DRAG)));
  } catch {
    return null;
  }
}
