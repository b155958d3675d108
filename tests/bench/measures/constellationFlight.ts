// From a long chat into a constellation, and back: the frames of the flight, from the press on.
import type { Locator } from "playwright-core";
import { wayUp } from "../../app/support/constellation";
import { button, signIn } from "../../app/support/steps";
import {
  addChatWith,
  addManyChats,
  openEmptyPage,
  openWithAllRows,
  ROWS,
  startWithProbe,
} from "../chats";
import { type Measure, repeat } from "../measure";

/** The night has come, or gone. */
const SWEEP_MS = 400;
const RETURN_MS = 460;
/** For what is loaded ahead, and for all to settle. */
const REST_MS = 800;

/** Runs in the page. The press itself is the start of the first frame. */
function watchFrames(forMs: number) {
  const longest = new Promise<Event>((done) =>
    addEventListener("click", done, { capture: true, once: true }),
  ).then(async ({ timeStamp }) => {
    const frames = [timeStamp];
    while ((frames.at(-1) ?? 0) < timeStamp + forMs) {
      await new Promise(requestAnimationFrame);
      frames.push(performance.now());
    }
    return Math.max(...frames.slice(1).map((end, index) => end - (frames[index] ?? end)));
  });
  return { longest };
}

async function fly(from: Locator, forMs: number): Promise<number> {
  const page = from.page();
  await from.hover();
  await page.waitForTimeout(REST_MS);
  const watch = await page.evaluateHandle(watchFrames, forMs);
  await page.mouse.down();
  await page.mouse.up();
  const longest = await watch.evaluate((frames) => frames.longest);
  await page.waitForTimeout(REST_MS);
  return longest;
}

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  addManyChats(bench);
  const { friend } = addChatWith(bench, "Milo", ROWS);
  const pond = server.createConstellation(friend, { name: "Pond Watch" });
  server.addNebula(pond, { name: "general" });
  server.addMember(pond, me);
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await openWithAllRows(page, friend.displayName);
  const each = await repeat(async () => ({
    there: await fly(wayUp(page), SWEEP_MS),
    back: await fly(button(page, "Back to Nimbro home: Chats, Friends and Groups"), RETURN_MS),
  }));

  const tab = await openEmptyPage(page, bench);
  const empty = (await repeat(() => fly(tab.locator("h1"), SWEEP_MS)))((longest) => longest);
  return [
    {
      what: "the flight into a constellation: its longest frame",
      unit: "ms",
      samples: each(({ there }) => there),
      empty,
      budget: { median: 32 },
    },
    { what: "  back home", unit: "ms", samples: each(({ back }) => back), empty },
  ];
};
