// The picture of whoever has news hops, wherever it stands: in lists and on the dock.
import { inQuiet, isDnd } from "../sounds/rules";
import { readMark, writeMark } from "../storage";

const HOPS = "nimbro.hops";
/** One picture hops no more often. */
const EVERY_MS = 4000;
/** Of a burst only the last one hops, once the list of chats has put its row in place. */
const WAIT_MS = 470;
/** No look in `motion.css` takes longer. */
const LOOK_MS = 950;

const hoppedAt = new Map<string, number>();
let waiting: ReturnType<typeof setTimeout> | undefined;

export const hopsOn = () => readMark(HOPS) !== "off";

export const setHopsOn = (on: boolean) => writeMark(HOPS, on ? "on" : "off");

/**
 * For an element that takes part. The id is that of a conversation, or "cx:" and that of a constellation.
 * A soft hop is lower.
 */
export const hopping = (id: string, kind: "full" | "soft" = "full") => ({
  "data-hop": id,
  "data-hop-kind": kind,
});

function hop(id: string): void {
  const now = performance.now();
  if (now - (hoppedAt.get(id) ?? -Infinity) < EVERY_MS) return;
  hoppedAt.set(id, now);
  for (const { dataset } of document.querySelectorAll<HTMLElement>(
    `[data-hop="${CSS.escape(id)}"]`,
  )) {
    dataset.hops = "";
    setTimeout(() => delete dataset.hops, LOOK_MS);
  }
}

/** Nothing hops for who doesn't want to be disturbed, and nothing of it later. */
export function queueHop(id: string): void {
  if (!hopsOn() || isDnd() || inQuiet()) return;
  clearTimeout(waiting);
  waiting = setTimeout(hop, WAIT_MS, id);
}
