import { CALM_COUNT, enter } from "../../../foundation/motion/entrances";
import { rowOf } from "./geometry";
import type { Scroller } from "./scroller";

/** Messages that come without such a pause between them belong together. */
const PAUSE_MS = 1000;

/** Others' messages rise as they come, in front of a reader. It is told of each before it is drawn. */
export function createArrivals({ list, followsFreely }: Scroller): (messageId: string) => void {
  let due: string[] = [];
  let count = 0;
  let heardAt = -Infinity;

  function play(): void {
    const chat = list();
    const ids = due;
    due = [];
    if (!chat || count > CALM_COUNT) return;
    // The whole item: a new day's line comes with its first message.
    for (const id of ids) enter(rowOf(chat, id)?.closest("li"), "rise");
  }

  return (messageId) => {
    const now = performance.now();
    if (now - heardAt > PAUSE_MS) count = 0;
    heardAt = now;
    if (++count > CALM_COUNT || document.hidden || !followsFreely()) return;
    if (due.push(messageId) === 1) requestAnimationFrame(play);
  };
}
