// A message that was just sent rises into place.

/** As long as the rise in `motion.css`. */
const RISE_MS = 260;
const GRACE_MS = 40;

/** The row that a node is, or the only one that it holds. */
export function messageIn(node: Node): HTMLElement | undefined {
  if (!(node instanceof HTMLElement)) return;
  if (node.matches(".message")) return node;
  const rows = node.querySelectorAll<HTMLElement>(".message");
  return rows.length === 1 ? rows[0] : undefined;
}

/** A rise that started earlier goes on from where it has got to. */
export function rise(row: HTMLElement, start: number): void {
  const elapsed = performance.now() - start;
  if (elapsed >= RISE_MS) return;
  row.dataset.riseStart = String(start);
  row.style.animationDelay = elapsed > 0 ? `${-Math.round(elapsed)}ms` : "";
  row.classList.add("msg-rise");
  const end = () => {
    row.classList.remove("msg-rise");
    row.style.animationDelay = "";
  };
  setTimeout(end, RISE_MS - elapsed + GRACE_MS);
}

/** The server's copy of a message may take the place of a rising row: it takes over the rise too. */
export function messages(batch: MutationRecord[]): void {
  let carry: { list: Node; start: number } | undefined;
  for (const { target, removedNodes } of batch) {
    for (const removed of removedNodes) {
      const start = messageIn(removed)?.dataset.riseStart;
      if (start) carry = { list: target, start: Number(start) };
    }
  }

  for (const { target, addedNodes } of batch) {
    for (const added of addedNodes) {
      const row = messageIn(added);
      if (!row || row.dataset.riseStart) continue;
      if (row.dataset.pending === "sending") {
        rise(row, performance.now());
      } else if (carry?.list === target) {
        rise(row, carry.start);
        carry = undefined;
      }
    }
  }
}
