// The arrow keys walk the rows, and Tab goes through the controls of one, past all others.
import type { FocusEvent, KeyboardEvent } from "react";
import { createStore } from "zustand";
import { staysWithin } from "../../../foundation/layers/focus";
import type { Chat } from "../chat";
import { createRowFocus } from "./rowFocus";
import type { Viewport } from "./viewport";

/** Their cursor moves by the arrow keys, or their film. */
const HAS_OWN_KEYS = "input, textarea, video";

/** None for a row's menus and dialogs, whose events React brings here too. */
const rowAround = (target: EventTarget) =>
  (target as Element).closest<HTMLElement>("[data-message-id]");

function focusOn(element: Element | null | undefined): void {
  if (element instanceof HTMLElement) element.focus({ preventScroll: true });
}

export type RowKeys = ReturnType<typeof createRowKeys>;

/**
 * `keys` go on the element around the list, and `gate` on one right before the list and one right after.
 * Tab meets a gate on its way in, and is led to a row. On its way out, it goes on from the other.
 */
export function createRowKeys(chat: Chat, viewport: Viewport) {
  const { list } = viewport.scroller;
  const rows = createRowFocus(viewport);
  /** By keys, and not in an edit, which has an Escape of its own. */
  const isWalking = createStore(() => false);
  const isInside = (target: EventTarget | null) =>
    target instanceof Node && list()?.contains(target) === true;

  function onTab(event: KeyboardEvent): void {
    const { target, shiftKey } = event;
    const row = rowAround(target);
    if (row && staysWithin(row, event)) return;
    const next = shiftKey ? row : !row && rows.wayIn();
    if (next && next !== target) {
      event.preventDefault();
      focusOn(next);
    } else focusOn(shiftKey ? list()?.previousElementSibling : list()?.nextElementSibling);
  }

  function onArrow(event: KeyboardEvent): void {
    const { key, target, shiftKey } = event;
    const row = rowAround(target);
    if (!isWalking.getState() || shiftKey || !row) return;
    if ((target as Element).matches(HAS_OWN_KEYS)) return;
    const next = rows.follow(key, row);
    if (!next) return;
    event.preventDefault();
    next.scrollIntoView({ block: "nearest" });
    focusOn(next);
  }

  return {
    isWalking,

    /** A jump takes the focus along, which else would pull the reader back with the next key. */
    start: () =>
      chat.store.subscribe(({ highlightId }, old) => {
        if (!highlightId || highlightId === old.highlightId) return;
        rows.remember(highlightId);
        if (isWalking.getState()) focusOn(rows.wayBack());
      }),

    /** Where a control has gone with the focus, its row takes it; for a row, one in sight. */
    keepFocus(): void {
      if (document.activeElement !== document.body) return;
      const row = rows.wayBack();
      if (row) focusOn(row);
      else chat.focusComposer();
    },

    keys: {
      onFocus({ target }: FocusEvent): void {
        if (!isInside(target)) return;
        const row = rowAround(target);
        if (row) rows.noteFocus(row);
        const isByKeys = row !== null && target.matches(":focus-visible");
        isWalking.setState(isByKeys && !row.dataset.editing, true);
      },

      onBlur({ relatedTarget }: FocusEvent): void {
        if (!isInside(relatedTarget)) isWalking.setState(false, true);
      },

      /**
       * The focus that a press has given to a row goes on to the list, which the keys then scroll. Any
       * earlier, no text could be selected.
       */
      onClick(): void {
        const { activeElement: focused } = document;
        if (focused?.matches("[data-message-id]:not(:focus-visible)")) focusOn(list());
      },

      onKeyDown(event: KeyboardEvent): void {
        const { altKey, ctrlKey, metaKey } = event;
        if (altKey || ctrlKey || metaKey || event.defaultPrevented) return;
        if (!isInside(event.target)) return;
        if (event.key === "Tab") onTab(event);
        else onArrow(event);
      },
    },

    gate: {
      tabIndex: 0,
      onFocus({ relatedTarget }: FocusEvent): void {
        if (!isInside(relatedTarget)) focusOn(rows.wayIn());
      },
    },
  };
}
