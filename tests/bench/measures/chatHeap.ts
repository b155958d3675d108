// Thirty chats, one after the other, each read back to 150 rows. All of them stay in memory.
import type { Page } from "playwright-core";
import { signIn } from "../../app/support/steps";
import {
  addChatWith,
  addManyChats,
  openEmptyPage,
  openWithAllRows,
  ROWS,
  startWithProbe,
} from "../chats";
import type { Measure } from "../measure";

const CHATS = 30;

/**
 * Garbage is collected first, so that only what is still held counts. The size comes in bytes and
 * is divided by a million: 25,000,000 bytes are 25 MB.
 */
async function heapOf(page: Page): Promise<number> {
  const cdp = await page.context().newCDPSession(page);
  await cdp.send("HeapProfiler.collectGarbage");
  return (await cdp.send("Runtime.getHeapUsage")).usedSize / 1e6;
}

export const measure: Measure = async (bench) => {
  addManyChats(bench);
  // Pal100 to Pal129: all are of one length, so no name is the beginning of another, as Pal1 would
  // be of Pal10.
  const names = Array.from({ length: CHATS }, (_, index) => `Pal${100 + index}`);
  for (const name of names) addChatWith(bench, name, ROWS);
  const page = await startWithProbe(bench);
  await signIn(page, bench.me);
  for (const name of names.toReversed()) await openWithAllRows(page, name);

  // The heap with the chats is read before the empty page is opened, as the fields are evaluated
  // in order.
  return [
    {
      what: "JavaScript heap after 30 chats",
      unit: "MB",
      samples: [await heapOf(page)],
      empty: [await heapOf(await openEmptyPage(page, bench))],
      budget: { median: 25 },
    },
  ];
};
