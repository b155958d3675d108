// Which row the keys lead to.
import { flushSync } from "react-dom";
import { lastRowInSight, rowOf, rowsOf, sightOf } from "./geometry";
import type { Viewport } from "./viewport";

const STEPS = new Map([
  ["ArrowUp", -1],
  ["ArrowDown", 1],
]);

export function createRowFocus({ rows, scroller, followBottom }: Viewport) {
  /** The row that was used last, or jumped to, and the newest one at that time. */
  let last = { id: "", newest: "" };
  const newest = () => rows.getState().items.at(-1)?.key ?? "";
  const remember = (id = "") => {
    last = { id, newest: newest() };
  };

  /** To the last row, unless it is out of sight or more has been said since. */
  function wayIn(): HTMLElement | undefined {
    const list = scroller.list();
    if (!list) return;
    const row = last.newest === newest() && rowOf(list, last.id);
    return row && sightOf(list, row).isInSight ? row : lastRowInSight(list);
  }

  return {
    remember,
    wayIn,

    /** To the last row wherever it is, for a focus that has lost its control or follows a jump. */
    wayBack(): HTMLElement | undefined {
      const list = scroller.list();
      return (list && rowOf(list, last.id)) ?? wayIn();
    },

    /** A panel that closes may give the focus back to a row that its reader has left behind. */
    noteFocus(row: HTMLElement): void {
      const list = scroller.list();
      if (list && sightOf(list, row).isInSight) remember(row.dataset.messageId);
    },

    /** Nowhere, where a key should only scroll: through a long message, or on at either end. */
    follow(key: string, from: HTMLElement): HTMLElement | undefined {
      const list = scroller.list();
      if (!list) return;
      if (key === "Home") {
        list.scrollTop = 0;
        return rowsOf(list)[0];
      }
      if (key === "End") {
        flushSync(followBottom);
        return [...rowsOf(list)].at(-1);
      }
      const step = STEPS.get(key);
      if (!step) return;
      const { isInSight, above, below } = sightOf(list, from);
      if (!isInSight) return wayIn();
      if ((step < 0 ? above : below) > 1) return;
      const all = [...rowsOf(list)];
      return all[all.indexOf(from) + step];
    },
  };
}
