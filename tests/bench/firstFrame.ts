// What a press has brought by the end of the next frame.
import type { Locator, Page } from "playwright-core";
import type { Chat } from "../../dev/server/world/chats/chat";
import { allRowsDrawn, ROW } from "./chats";
import type { Probe } from "./probe";

declare const probe: Probe;

const REST_MS = 300;

/** Runs in the page: from the next click to the end of the next frame, and what that frame shows. */
function timeClick(selector: string) {
  const outcome = new Promise<Event>((done) =>
    addEventListener("click", done, { capture: true, once: true }),
  ).then(async ({ timeStamp }) => {
    await probe.afterFrame();
    const time = performance.now() - timeStamp;
    const rows = [...document.querySelectorAll(selector)];
    const isFull = (rows[0]?.getBoundingClientRect().top ?? 1) <= 0;
    return { time, isFull, lastId: rows.at(-1)?.getAttribute("data-message-id") };
  });
  return { outcome };
}

export async function click(page: Page, target: Locator) {
  await target.hover();
  await page.waitForTimeout(REST_MS);
  const timing = await page.evaluateHandle(timeClick, ROW);
  await page.mouse.down();
  await page.mouse.up();
  return timing.evaluate(({ outcome }) => outcome);
}

/** Opens a chat of 150 rows that is in memory, and gives the time. Its newest have to be there at once. */
export async function openFull(page: Page, target: Locator, { messages }: Chat): Promise<number> {
  const { time, isFull, lastId } = await click(page, target);
  if (!isFull || lastId !== messages.at(-1)?.id) {
    throw new Error("The first frame was not filled with the chat's newest messages");
  }
  // Only what is in memory gets so many rows without a scroll.
  await allRowsDrawn(page);
  return time;
}
