// The arrow keys walk the rows. So Tab stops at one of them alone, and is soon past a long list.
import { type FocusEvent, type KeyboardEvent, useLayoutEffect, useRef, useState } from "react";
import { createStore, type StoreApi } from "zustand";

const MOVES = new Map<string, (place: number, last: number) => number>([
  ["ArrowUp", (place) => place - 1],
  ["ArrowDown", (place) => place + 1],
  ["Home", () => 0],
  ["End", (_, last) => last],
]);
/** For rows that stand beside one another. */
const MOVES_ACROSS = new Map([
  ["ArrowLeft", "ArrowUp"],
  ["ArrowRight", "ArrowDown"],
]);

/**
 * The `ref` of what is to have the focus in a row. It sets the tab index by itself: were the rows drawn
 * with theirs, each one that moves could draw them all again.
 */
export const tabStopRef =
  (tabStop: StoreApi<string>, id: string) => (element: HTMLElement | null) => {
    const mark = (stopId: string) => element?.setAttribute("tabindex", stopId === id ? "0" : "-1");
    mark(tabStop.getState());
    return tabStop.subscribe(mark);
  };

interface Rows {
  /** The attribute in which each row has its id. */
  mark: `data-${string}`;
  /** Of all rows that show, in their order. */
  ids: readonly string[];
  openId: string | null;
  /** They stand beside one another, not below. */
  across?: boolean;
}

/**
 * `keys` go on the element around the rows. The tab stop is the row that had the focus last, until
 * another one opens: then it is that one.
 */
export function useRowKeys({ mark, ids, openId, across }: Rows) {
  const list = useRef<HTMLDivElement>(null);
  const [last, setLast] = useState({ id: "", openId });
  const isFocusInside = useRef(false);
  const isMoving = useRef(false);

  const focusedId = last.openId === openId ? last.id : null;
  const tabStopId = [focusedId, openId].find((id) => id && ids.includes(id)) ?? ids[0] ?? "";
  const [tabStop] = useState(() => createStore(() => ""));

  /** None for what stands between the rows, nor for a menu, whose events React brings here too. */
  const rowOf = ({ target }: { target: EventTarget }) =>
    (target as Element).closest(`[${mark}]`)?.getAttribute(mark);

  function moveTo(id: string): void {
    isMoving.current = true;
    setLast({ id, openId });
  }

  const before = useRef({ ids, tabStopId });
  useLayoutEffect(() => {
    const { ids: idsBefore, tabStopId: stopBefore } = before.current;
    before.current = { ids, tabStopId };
    tabStop.setState(tabStopId);
    if (isMoving.current) {
      // Not before: a row far from the window has only now been drawn.
      isMoving.current = false;
      isFocusInside.current = false;
      list.current?.querySelector<HTMLElement>(`[${mark}] [tabindex="0"]`)?.focus();
    } else if (isFocusInside.current && document.activeElement === document.body) {
      // A row has left with the focus, or was drawn anew in another section.
      const place = Math.min(idsBefore.indexOf(stopBefore), ids.length - 1);
      moveTo(ids.includes(stopBefore) ? stopBefore : (ids[place] ?? ""));
    }
  });

  const keys = {
    ref: list,

    onFocus(event: FocusEvent): void {
      // Not one that a press has left: moved on, it would only hide another row's badges. Nor one in
      // what the rows have opened over the page.
      isFocusInside.current =
        event.currentTarget.contains(event.target) && event.target.matches(":focus-visible");
      const id = rowOf(event);
      if (id && id !== focusedId) setLast({ id, openId });
    },

    onBlur(): void {
      isFocusInside.current = false;
    },

    onKeyDown(event: KeyboardEvent): void {
      // A choice in a row opens by them, and has its own to walk.
      if ((event.target as Element).closest("select")) return;
      const row = rowOf(event);
      const move = MOVES.get((across && MOVES_ACROSS.get(event.key)) || event.key);
      if (!row || !move || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return;
      event.preventDefault();
      const id = ids[move(ids.indexOf(row), ids.length - 1)];
      if (id) moveTo(id);
    },
  };
  return { tabStopId, tabStop, keys };
}
