// A sentence, typed key by key: into the composer of a chat of 150 rows, and into a bare text box.
import type { Locator } from "playwright-core";
import { messageBox } from "../../app/support/conversation";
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
import type { Probe } from "../probe";

declare const probe: Probe;

const SENTENCE =
  "I walked home the long way round, past the allotments and along the canal, and saw a heron there.";
/** A quick typist. */
const KEY_MS = 90;

/** Runs in the page: from each key going down to the end of the frame with its letter. */
function timeKeys(box: HTMLElement): number[] {
  const times: number[] = [];
  let downAt = Number.NaN;
  box.addEventListener("keydown", ({ timeStamp }) => {
    downAt = timeStamp;
  });
  box.addEventListener("input", async () => {
    const from = downAt;
    await probe.afterFrame();
    times.push(performance.now() - from);
  });
  return times;
}

async function typeInto(box: Locator): Promise<number[]> {
  await box.click();
  await box.page().waitForTimeout(500);
  const timing = await box.evaluateHandle(timeKeys);
  await box.page().keyboard.type(SENTENCE, { delay: KEY_MS });
  const times = await timing.jsonValue();
  if (times.length !== SENTENCE.length || (await box.inputValue()) !== SENTENCE) {
    throw new Error("Not every key was taken");
  }
  return times;
}

export const measure: Measure = async (bench) => {
  addManyChats(bench);
  addChatWith(bench, "Milo", ROWS);
  const page = await startWithProbe(bench);
  await signIn(page, bench.me);
  await openWithAllRows(page, "Milo");
  const samples = await typeInto(messageBox(page));

  const tab = await openEmptyPage(page, bench);
  await tab.evaluate(() => document.body.append(document.createElement("textarea")));
  return [
    {
      what: "a key press in a chat of 150 rows, to the end of the next frame",
      unit: "ms",
      samples,
      empty: await typeInto(tab.getByRole("textbox")),
      budget: { median: 8, p95: 12 },
    },
  ];
};
