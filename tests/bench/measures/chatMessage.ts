// A friend writes into the open chat. The clock starts when the page hears of it. The work is all that
// its main thread does until it is at rest again, the mark as read included, less what it does in the
// same time without a message.
import { setTimeout as sleep } from "node:timers/promises";
import type { Nimbro } from "../../../bridge/contract";
import { signIn } from "../../app/support/steps";
import {
  addChatWith,
  addManyChats,
  openEmptyPage,
  openWithAllRows,
  ROW,
  ROWS,
  startWithProbe,
} from "../chats";
import { type Measure, repeat } from "../measure";
import type { Probe } from "../probe";
import { CHAT_LIST_ROW, noteRows } from "../redraws";
import { workMeter } from "../workMeter";

declare const nimbro: Nimbro;
declare const probe: Probe;

const REST_MS = 300;
/** After a lone message the scrollbar comes and goes. In a running conversation it stays. */
const SCROLLBAR_GONE_MS = 1100;

/** Runs in the page: from each message to the end of the next frame, if that shows it. */
function timeMessages() {
  const times: number[] = [];
  const stop = nimbro.onEvent(async (event) => {
    if (event.type !== "message:new") return;
    const heardAt = performance.now();
    await probe.afterFrame();
    const time = performance.now() - heardAt;
    if (document.querySelector(`[data-message-id="${event.message.id}"]`)) times.push(time);
  });
  return { times, stop };
}

export const measure: Measure = async (bench) => {
  addManyChats(bench);
  const { friend, chat } = addChatWith(bench, "Milo", ROWS);
  const page = await startWithProbe(bench);
  // Before the main screen listens, so that the clock starts before its work does.
  const timing = await page.evaluateHandle(timeMessages);
  await signIn(page, bench.me);
  await openWithAllRows(page, "Milo");
  const lines = bench.server.chatter([friend], ROWS);
  const write = () => bench.server.say(friend, chat, lines.pop()?.[1] ?? "");

  const each = await repeat(async () => {
    const rows = await page.evaluateHandle(noteRows, ROW);
    const listRows = await page.evaluateHandle(noteRows, CHAT_LIST_ROW);
    await sleep(REST_MS);
    write();
    await sleep(REST_MS);
    const run = {
      painted: await timing.evaluate(({ times }) => times.pop() ?? 0),
      rows: await rows.evaluate((count) => count()),
      listRows: await listRows.evaluate((count) => count()),
    };
    if (Object.values(run).includes(0)) throw new Error("The next frame did not show the message");
    return run;
  });

  // Apart from the clock, which is work too.
  await timing.evaluate(({ stop }) => stop());
  const workOf = await workMeter(page, REST_MS);
  const metered = await repeat(() => workOf(write));
  const loneWorkOf = await workMeter(page, SCROLLBAR_GONE_MS);
  await sleep(SCROLLBAR_GONE_MS);
  const lone = await repeat(() => loneWorkOf(write));

  const tab = await openEmptyPage(page, bench);
  const emptyWorkOf = await workMeter(tab, REST_MS);
  const empty = await repeat(async () => {
    let painted = Number.NaN;
    const meter = await emptyWorkOf(async () => {
      painted = await tab.evaluate(async () => {
        const from = performance.now();
        document.body.append("A message ");
        await probe.afterFrame();
        return performance.now() - from;
      });
    });
    return { ...meter, painted };
  });

  return [
    {
      what: "a new message in a chat of 150 rows: main-thread work",
      unit: "ms",
      samples: metered(({ work }) => work),
      empty: empty(({ work }) => work),
      budget: { median: 10 },
    },
    {
      what: "  not counted: its work at rest in the same time",
      unit: "ms",
      samples: metered(({ atRest }) => atRest),
      empty: empty(({ atRest }) => atRest),
    },
    {
      what: "  a lone one, until the scrollbar has come and gone",
      unit: "ms",
      samples: lone(({ work }) => work),
    },
    {
      what: "  heard to painted",
      unit: "ms",
      samples: each(({ painted }) => painted),
      empty: empty(({ painted }) => painted),
      budget: { median: 20, p95: 30 },
    },
    { what: "  rows redrawn", unit: "", samples: each(({ rows }) => rows), budget: { worst: 1 } },
    {
      what: "  rows of the chat list redrawn",
      unit: "",
      samples: each(({ listRows }) => listRows),
      budget: { worst: 1 },
    },
  ];
};
