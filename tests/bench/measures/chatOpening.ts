// Back and forth between two chats that were open before: each opening takes the other one down too.
import type { Locator, Page } from "playwright-core";
import { chatRow } from "../../app/support/mainScreen";
import { signIn } from "../../app/support/steps";
import {
  addChatWith,
  addManyChats,
  allRowsDrawn,
  openEmptyPage,
  openWithAllRows,
  ROW,
  ROWS,
  startWithProbe,
} from "../chats";
import { type Measure, repeat } from "../measure";
import type { Probe } from "../probe";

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

async function click(page: Page, target: Locator) {
  await target.hover();
  await page.waitForTimeout(REST_MS);
  const timing = await page.evaluateHandle(timeClick, ROW);
  await page.mouse.down();
  await page.mouse.up();
  return timing.evaluate(({ outcome }) => outcome);
}

export const measure: Measure = async (bench) => {
  addManyChats(bench);
  const chats = ["Milo", "Suki"].map((name) => addChatWith(bench, name, ROWS));
  const page = await startWithProbe(bench);
  await signIn(page, bench.me);
  for (const { friend } of chats) await openWithAllRows(page, friend.displayName);

  let turn = 0;
  const each = await repeat(async () => {
    const { friend, chat } = chats[turn++ % chats.length] as (typeof chats)[number];
    const { time, isFull, lastId } = await click(page, chatRow(page, friend.displayName));
    if (!isFull || lastId !== chat.messages.at(-1)?.id) {
      throw new Error("The first frame was not filled with the chat's newest messages");
    }
    // Only what is in memory gets so many rows without a scroll.
    await allRowsDrawn(page);
    return time;
  });

  const tab = await openEmptyPage(page, bench);
  await tab.evaluate(() => addEventListener("click", () => document.body.append("Opened ")));
  const empty = await repeat(() => click(tab, tab.locator("h1")));

  return [
    {
      what: "opening a chat with 150 messages that is in memory",
      unit: "ms",
      samples: each((time) => time),
      empty: empty(({ time }) => time),
      budget: { median: 40, p95: 60 },
    },
  ];
};
