// What is measured of the scrolling list.

export const distanceToBottom = (list: HTMLElement) =>
  list.scrollHeight - list.scrollTop - list.clientHeight;

/** Its rows do not fill it. A list that is not shown has no room. */
export const hasRoom = ({ clientHeight, scrollHeight }: HTMLElement) =>
  clientHeight > 0 && scrollHeight <= clientHeight;

export const rowOf = (list: HTMLElement, messageId: string) =>
  list.querySelector<HTMLElement>(`[data-message-id="${CSS.escape(messageId)}"]`);

/** How many elements, from the first on, pass a test that holds up to some height of the list. */
function countWhile(elements: NodeListOf<Element>, test: (box: DOMRect) => boolean): number {
  let [low, high] = [0, elements.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if (test(elements.item(middle).getBoundingClientRect())) low = middle + 1;
    else high = middle;
  }
  return low;
}

export const rowsOf = (list: HTMLElement) =>
  list.querySelectorAll<HTMLElement>("[data-message-id]");

export function firstRowInSight(list: HTMLElement): Element | undefined {
  const { top } = list.getBoundingClientRect();
  const rows = rowsOf(list);
  return rows[countWhile(rows, (row) => row.bottom <= top)];
}

/** Whether a row shows, and how much of it lies past either edge of the list. */
export function sightOf(list: HTMLElement, row: Element) {
  const view = list.getBoundingClientRect();
  const { top, bottom } = row.getBoundingClientRect();
  return {
    isInSight: bottom > view.top && top < view.bottom,
    above: view.top - top,
    below: bottom - view.bottom,
  };
}

/** The last that shows its end, or the one that fills the list. */
export function lastRowInSight(list: HTMLElement): HTMLElement | undefined {
  const { top, bottom } = list.getBoundingClientRect();
  const rows = rowsOf(list);
  const first = countWhile(rows, (row) => row.bottom <= top);
  const ended = countWhile(rows, (row) => row.bottom <= bottom + 1);
  return rows[Math.max(first, ended - 1)];
}

/** A divider counts as passed this far below the list's top. */
const DIVIDER_SLACK = 4;

export function dayAtTop(list: HTMLElement): string | null {
  const edge = list.getBoundingClientRect().top + DIVIDER_SLACK;
  const dividers = list.querySelectorAll("[data-day]");
  return dividers[countWhile(dividers, (divider) => divider.top < edge) - 1]?.textContent ?? null;
}

/** Kept above a text that is being edited: room for the author's name and the floating day. */
const EDITOR_MARGIN = 48;

/** How far down the list can go before the editor leaves it at the top. No limit once it has left. */
export function offsetShowing(list: HTMLElement, editor: Element): number {
  const { top, bottom } = editor.getBoundingClientRect();
  const edge = list.getBoundingClientRect().top;
  return bottom <= edge ? Infinity : list.scrollTop + Math.max(0, top - edge - EDITOR_MARGIN);
}

/** The scroll offset that leaves this share of the free room above a row, or as near as the list goes. */
export function offsetTo(list: HTMLElement, row: Element, above: number): number {
  const { top, height } = row.getBoundingClientRect();
  const room = Math.max(0, list.clientHeight - height);
  const offset = list.scrollTop + top - list.getBoundingClientRect().top - room * above;
  return Math.max(0, Math.min(offset, list.scrollHeight - list.clientHeight));
}
