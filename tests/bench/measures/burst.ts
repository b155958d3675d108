// Events from the server, through the socket, the host's checkers and the bridge, to the main screen.
import { randomInt } from "node:crypto";
import type { Nimbro } from "../../../bridge/contract";
import { signIn } from "../../app/support/steps";
import { type Measure, repeat } from "../measure";
import { addProbe, type Probe } from "../probe";

declare const nimbro: Nimbro;
declare const probe: Probe;

const COUNT = 2000;
const GIVE_UP_MS = 10_000;

/** These carry nothing but their name, so it is a random order of names that must come out again. */
const NAMES = ["friends:changed", "account:changed", "social:changed", "conversations:changed"];

/** Runs in the page. Its times are the machine's, which the server reads too. */
function listen({ count, giveUpMs }: { count: number; giveUpMs: number }) {
  const heard: string[] = [];
  const startedAt = Date.now();
  let lastAt = startedAt;
  const stop = nimbro.onEvent(({ type }) => {
    heard.push(type);
    lastAt = Date.now();
  });

  async function watchFrames() {
    let [frameAt, longestFrame] = [startedAt, 0];
    while (heard.length < count && frameAt - startedAt < giveUpMs) {
      await probe.afterFrame();
      longestFrame = Math.max(longestFrame, Date.now() - frameAt);
      frameAt = Date.now();
    }
    stop();
    return { heard, lastAt, frameAt, longestFrame };
  }
  return { outcome: watchFrames() };
}

export const measure: Measure = async ({ start, server, me }) => {
  const { page } = await start({ before: (_system, blank) => addProbe(blank) });
  await signIn(page, me);

  const each = await repeat(async () => {
    const sent = Array.from({ length: COUNT }, () => NAMES[randomInt(NAMES.length)] as string);
    const listening = await page.evaluateHandle(listen, { count: COUNT, giveUpMs: GIVE_UP_MS });
    const firstAt = Date.now();
    for (const name of sent) server.push(me, name);
    const { heard, ...times } = await listening.evaluate(({ outcome }) => outcome);
    const misplaced = sent.filter((name, index) => heard[index] !== name).length;
    return { ...times, firstAt, misplaced };
  });

  return [
    {
      what: "2,000 events in a burst: first sent to last heard",
      unit: "ms",
      samples: each(({ firstAt, lastAt }) => lastAt - firstAt),
    },
    {
      what: "  lost or out of order",
      unit: "",
      samples: each(({ misplaced }) => misplaced),
      budget: { worst: 0 },
    },
    {
      what: "  longest time between two frames",
      unit: "ms",
      samples: each(({ longestFrame }) => longestFrame),
      budget: { median: 50 },
    },
    {
      what: "  last heard to the end of the next frame",
      unit: "ms",
      samples: each(({ lastAt, frameAt }) => frameAt - lastAt),
      budget: { median: 300 },
    },
  ];
};
