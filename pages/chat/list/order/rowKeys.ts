// The arrow keys walk the rows. So Tab stops at one of them alone, and is soon past a long list.
import { type FocusEvent, type KeyboardEvent, useLayoutEffect, useRef, useState } from "react";
import { createStore } from "zustand";

const MOVES = new Map<string, (place: number, last: number) => number>([
  ["ArrowUp", (place) => place - 1],
  ["ArrowDown", (place) => place + 1],
  ["Home", () => 0],
  ["End", (_, last) => last],
]);

/** None for a section's head, nor for a menu, whose events React brings here too. */
const rowOf = ({ target }: { target: EventTarget }) =>
  (target as Element).closest<HTMLElement>("[data-chat]")?.dataset.chat;

/**
 * `ids` are the rows of all sections that show theirs; `keys` go on the element around them. The tab
 * stop is the row that had the focus last, until another chat opens: then it is that one.
 */
export function useRowKeys(ids: readonly string[], openChatId: string | null) {
  const list = useRef<HTMLDivElement>(null);
  const [last, setLast] = useState({ id: "", openChatId });
  const isFocusInside = useRef(false);
  const isMoving = useRef(false);

  const focusedId = last.openChatId === openChatId ? last.id : null;
  const tabStopId = [focusedId, openChatId].find((id) => id && ids.includes(id)) ?? ids[0] ?? "";
  const [tabStop] = useState(() => createStore(() => ""));

  function moveTo(id: string): void {
    isMoving.current = true;
    setLast({ id, openChatId });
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
      list.current?.querySelector<HTMLElement>('[data-chat] [tabindex="0"]')?.focus();
    } else if (isFocusInside.current && document.activeElement === document.body) {
      // A row has left with the focus, or was drawn anew in another section.
      const place = Math.min(idsBefore.indexOf(stopBefore), ids.length - 1);
      moveTo(ids.includes(stopBefore) ? stopBefore : (ids[place] ?? ""));
    }
  });

  const keys = {
    ref: list,

    onFocus(event: FocusEvent): void {
      // Not one that a press has left: moved on, it would only hide another row's badges.
      isFocusInside.current = event.target.matches(":focus-visible");
      const id = rowOf(event);
      if (id && id !== focusedId) setLast({ id, openChatId });
    },

    onBlur(): void {
      isFocusInside.current = false;
    },

    onKeyDown(event: KeyboardEvent): void {
      const row = rowOf(event);
      const move = MOVES.get(event.key);
      if (!row || !move || event.altKey || event.ctrlKey || event.metaKey || event.shiftKey) return;
      event.preventDefault();
      const id = ids[move(ids.indexOf(row), ids.length - 1)];
      if (id) moveTo(id);
    },
  };
  return { tabStopId, tabStop, keys };
}
