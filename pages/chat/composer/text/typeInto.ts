import type { SelectedText } from "../../../foundation/text/applyFormat";

/** The stretch of the old text that differs, and what stands in its place. No emoji is cut in two. */
export function difference(oldText: string, newText: string) {
  const [before, after] = [[...oldText], [...newText]];
  const most = Math.min(before.length, after.length);
  let head = 0;
  while (head < most && before[head] === after[head]) head++;
  let tail = 0;
  while (head + tail < most && before.at(-1 - tail) === after.at(-1 - tail)) tail++;
  const lengthUpTo = (count: number) => before.slice(0, count).join("").length;
  return {
    from: lengthUpTo(head),
    to: lengthUpTo(before.length - tail),
    insert: after.slice(head, after.length - tail).join(""),
  };
}

/** Changes the text as if the user had typed the change: one undo takes it back. */
export function typeInto(box: HTMLTextAreaElement, { text, start, end }: SelectedText): void {
  const { from, to, insert } = difference(box.value, text);
  box.focus({ preventScroll: true });
  box.setSelectionRange(from, to);
  // The only way into the browser's undo history.
  if (box.value !== text) document.execCommand?.("insertText", false, insert);
  // It stops short at the box's `maxLength`.
  if (box.value !== text) box.value = text;
  box.setSelectionRange(start, end);
}
