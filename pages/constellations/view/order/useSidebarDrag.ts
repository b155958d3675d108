import {
  type PointerEvent as PressEvent,
  type RefObject,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from "react";
import { onScrollAround } from "../../../foundation/drawnRows";
import { takeEscape } from "../../../foundation/layers/useLayer";
import { useAfterChange } from "../../../foundation/useAfterChange";
import {
  moveCategory,
  moveNebula,
  type Rows,
  rowKey,
  type SidebarRow,
  sameRows,
} from "../../basics/nebulas/order";
import { drawnRow, gapAt, topIn } from "./places";

/** A pointer that moves less than this, in pixels, only presses. */
const SLOP = 5;
/** The line lies across its gap. */
const LINE_RISE = 2;

interface SidebarDrag {
  /** The key of the row that is held. */
  key: string;
  /** How far it is held from its place, in pixels. */
  dy: number;
  /** Where it would go, in the list's own coordinates. */
  lineTop: number | null;
}

interface Props {
  enabled: boolean;
  rows: Rows;
  onCommit: (next: Rows, moved: SidebarRow) => void;
}

interface Handles {
  /** Goes on the element that scrolls, and that the rows have their places in. */
  listRef: RefObject<HTMLDivElement | null>;
  drag: SidebarDrag | null;
  onPointerDown: (event: PressEvent, row: SidebarRow) => void;
  /** Whether the click that has just come only ends a drag. */
  takeClick: () => boolean;
}

interface Hold {
  row: SidebarRow;
  pointerId: number;
  /** In the window: where the pointer was pressed, and where it is. */
  from: number;
  y: number;
  /** How far below the top of the row it was pressed. */
  grip: number;
  isDragged: boolean;
}

const yIn = (list: HTMLElement, y: number) => y - list.getBoundingClientRect().top + list.scrollTop;

/** Rows are found by the key that they carry in `data-row`: "neb:<id>" or "cat:<id>". */
export function useSidebarDrag({ enabled, rows, onCommit }: Props): Handles {
  const listRef = useRef<HTMLDivElement>(null);
  const hold = useRef<Hold>(null);
  const endsDrag = useRef(false);
  const [drag, setDrag] = useState<SidebarDrag | null>(null);

  function letGo(): void {
    hold.current = null;
    setDrag(null);
  }

  function aim() {
    const { current: list } = listRef;
    const { current: held } = hold;
    if (!list || !held?.isDragged) return null;
    const { row, grip } = held;
    const y = yIn(list, held.y);
    return {
      row,
      dy: y - grip - topIn(list, drawnRow(list, rowKey(row))),
      gap: gapAt(list, rows, row, y),
    };
  }

  /** The row stays under the pointer, whatever moves the list. */
  const follow = useEffectEvent(() => {
    const aimed = aim();
    if (!aimed) return;
    const { row, dy, gap } = aimed;
    setDrag({ key: rowKey(row), dy, lineTop: gap ? gap.top - LINE_RISE : null });
  });

  const onMove = useEffectEvent(({ pointerId, buttons, clientY }: PointerEvent) => {
    const { current: held } = hold;
    if (held?.pointerId !== pointerId) return;
    // It was let go where nobody hears of it.
    if (buttons === 0) return letGo();
    held.y = clientY;
    held.isDragged ||= Math.abs(clientY - held.from) >= SLOP;
    follow();
  });

  const onRelease = useEffectEvent(({ pointerId }: PointerEvent) => {
    if (hold.current?.pointerId !== pointerId) return;
    const aimed = aim();
    letGo();
    if (!aimed) return;
    endsDrag.current = true;
    setTimeout(() => {
      endsDrag.current = false;
    });
    const { row, gap } = aimed;
    if (!gap) return;
    const nextHead = rows.slice(gap.index).find(({ kind }) => kind === "cat");
    const next =
      row.kind === "neb"
        ? moveNebula(rows, row.id, gap.index)
        : moveCategory(rows, row.id, nextHead?.id ?? null);
    if (!sameRows(next, rows)) onCommit(next, row);
  });

  useEffect(() => {
    const listening = new AbortController();
    const { signal } = listening;
    window.addEventListener("pointermove", onMove, { signal });
    window.addEventListener("pointerup", onRelease, { signal });
    window.addEventListener("pointercancel", onRelease, { signal });
    const endScrolls = onScrollAround(listRef, follow);
    return () => {
      listening.abort();
      endScrolls();
    };
  }, []);

  const isDragging = drag !== null;
  const onEscape = useEffectEvent(letGo);
  useEffect(() => (isDragging ? takeEscape(onEscape) : undefined), [isDragging]);

  function keepUp(): void {
    const isThere = rows.some((row) => hold.current && rowKey(row) === rowKey(hold.current.row));
    if (enabled && isThere) follow();
    else letGo();
  }
  useAfterChange(rows, keepUp);
  useAfterChange(enabled, keepUp);

  return {
    listRef,
    drag,
    onPointerDown({ button, pointerType, pointerId, clientY }, row) {
      const { current: list } = listRef;
      if (!list || !enabled || button !== 0 || pointerType === "touch") return;
      const grip = yIn(list, clientY) - topIn(list, drawnRow(list, rowKey(row)));
      hold.current = { row, pointerId, from: clientY, y: clientY, grip, isDragged: false };
    },
    takeClick: () => endsDrag.current,
  };
}
