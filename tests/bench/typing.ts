// A sentence, typed key by key.
import type { Locator } from "playwright-core";
import type { Probe } from "./probe";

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

/** Gives the time of each key. */
export async function typeInto(box: Locator, words = SENTENCE): Promise<number[]> {
  await box.click();
  await box.page().waitForTimeout(500);
  const timing = await box.evaluateHandle(timeKeys);
  await box.page().keyboard.type(words, { delay: KEY_MS });
  const times = await timing.jsonValue();
  if (times.length !== words.length || (await box.inputValue()) !== words) {
    throw new Error("Not every key was taken");
  }
  return times;
}
