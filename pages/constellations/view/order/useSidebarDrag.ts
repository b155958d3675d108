import { type PointerEvent, type RefObject, useRef } from "react";
import type { SidebarRow } from "./rows";

export interface SidebarDrag {
  /** The key of the row that is held. */
  key: string;
  /** How far it was moved, in pixels. */
  dy: number;
  /** Where it would go, in the list's own coordinates. */
  lineTop: number | null;
}

interface Props {
  enabled: boolean;
  rows: readonly SidebarRow[];
  onCommit: (next: SidebarRow[]) => void;
}

interface Handles {
  listRef: RefObject<HTMLDivElement | null>;
  drag: SidebarDrag | null;
  onPointerDown: (event: PointerEvent, row: SidebarRow) => void;
  /** Whether the click that has just come only ends a drag. */
  takeClick: () => boolean;
}

/** Rows are found by the key that they carry in `data-row`: "neb:<id>" or "cat:<id>". */
export function useSidebarDrag(_props: Props): Handles {
  const listRef = useRef<HTMLDivElement>(null);
  return { listRef, drag: null, onPointerDown: () => {}, takeClick: () => false };
}
