// A friend calls: for the first time since the page loaded, and again.
import type { Nimbro } from "../../../bridge/contract";
import { arrive, signIn } from "../../app/support/steps";
import { addChatWith, addManyChats, startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import type { Probe } from "../probe";

declare const nimbro: Nimbro;
declare const probe: Probe;

const DIALOG = "[role=alertdialog][aria-label^='Incoming']";
const REST_MS = 300;

/** Runs in the page: from the next news of a call to the end of the first frame with the dialog in it. */
function timeRinging(selector: string) {
  const time = new Promise<number>((done) => {
    const stop = nimbro.onEvent(async ({ type }) => {
      if (type !== "call:updated") return;
      const heardAt = performance.now();
      stop();
      do await probe.afterFrame();
      while (!document.querySelector(selector));
      done(performance.now() - heardAt);
    });
  });
  return { time };
}

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  addManyChats(bench);
  const { friend, chat } = addChatWith(bench, "Milo", 1);
  const page = await startWithProbe(bench);
  await signIn(page, me);

  async function ring(): Promise<number> {
    const timing = await page.evaluateHandle(timeRinging, DIALOG);
    const call = server.startCall(friend, chat);
    const time = await timing.evaluate((ringing) => ringing.time);
    server.leaveCall(friend, call);
    await page.locator(DIALOG).waitFor({ state: "detached" });
    return time;
  }

  const each = await repeat(async () => {
    // The dialog's code comes once the page is idle.
    const code = page.waitForEvent("requestfinished", (file) =>
      /IncomingCall.*js/.test(file.url()),
    );
    await page.reload();
    await arrive(page, me);
    await code;
    await page.waitForTimeout(REST_MS);
    return { first: await ring(), again: await ring() };
  });
  return [
    {
      what: "a friend calls for the first time: news to dialog",
      unit: "ms",
      samples: each(({ first }) => first),
      budget: { median: 100 },
    },
    {
      what: "  later calls",
      unit: "ms",
      samples: each(({ again }) => again),
      budget: { median: 100 },
    },
  ];
};
