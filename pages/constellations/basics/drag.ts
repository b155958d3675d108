// A nebula that is dragged out of a list, to the sidebar of the main window.
import type { DragEvent } from "react";
import { id, orNull, shape } from "../../../bridge/shape";
import { sessionStore } from "../../foundation/answers/session";

const NEBULA_DRAG = "application/x-nimbro-nebula";

const dragged = orNull(shape({ constellationId: id, nebulaId: id }));

/** Whether one is on its way. */
export const useNebulaDrag = sessionStore(() => ({ isDragged: false }));

export function startNebulaDrag(
  { dataTransfer, target }: DragEvent,
  nebula: { constellationId: string; nebulaId: string },
): void {
  dataTransfer.setData(NEBULA_DRAG, JSON.stringify(nebula));
  dataTransfer.effectAllowed = "copy";
  useNebulaDrag.setState({ isDragged: true });
  // Told to the row itself, which may have left the page by then.
  const end = () => useNebulaDrag.setState({ isDragged: false });
  target.addEventListener("dragend", end, { once: true });
}

/** What it holds can be read only once it is dropped. */
export const carriesNebula = ({ dataTransfer }: Pick<DragEvent, "dataTransfer">) =>
  dataTransfer.types.includes(NEBULA_DRAG);

/** Null for a drop of something else. */
export function droppedNebula({ dataTransfer }: Pick<DragEvent, "dataTransfer">) {
  try {
    return dragged(JSON.parse(dataTransfer.getData(NEBULA_DRAG)));
  } catch {
    return null;
  }
}
