// A bad hour: hundreds of messages wait for a look, and the news of them comes 300 times in a second, while
// somebody keeps watch.
import { setTimeout as sleep } from "node:timers/promises";
import type { Nimbro } from "../../../bridge/contract";
import type { Target } from "../../../dev/server/http/traffic";
import { flyIn } from "../../app/support/constellation";
import { openSettingsAt } from "../../app/support/constellationSettings";
import { signIn } from "../../app/support/steps";
import { addManyChats } from "../chats";
import { longestFrame } from "../frames";
import { type Measure, repeat } from "../measure";

const HELD = 300;
const EVENTS = 300;
const APART_MS = 3;
/** Until all has been loaded again. */
const REST_MS = 1500;

const LOADS: Record<string, Target> = {
  "the dashboard": "GET /constellations/:id/watch",
  "the constellation": "GET /constellations/:id",
};

declare const nimbro: Nimbro;

/** Runs in the page. Gives a way to end it, and to learn for how many seconds the news went on. */
function hearNews() {
  const times: number[] = [];
  const stop = nimbro.onEvent(({ type }) => {
    if (type === "nightwatch:changed") times.push(performance.now());
  });
  return () => {
    stop();
    return ((times.at(-1) ?? 0) - (times[0] ?? 0)) / 1000;
  };
}

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  addManyChats(bench);
  const pond = server.createConstellation(me, { name: "Pond Watch", visibility: "public" });
  const { chat } = server.addNebula(pond, { name: "general" });
  const raiders = server.addPeople(15);
  for (const person of raiders) server.joinConstellation(person, pond.id);
  for (let turn = 0; turn < HELD; turn++)
    server.say(raiders[turn % raiders.length] ?? me, chat, `Free newts, number ${turn}`);
  const { page } = await bench.start();
  await signIn(page, me);
  await flyIn(page);
  await openSettingsAt(page, "Dashboard");
  await page.getByText("Joins paused").waitFor();

  async function hurry(): Promise<void> {
    const from = performance.now();
    for (let sent = 0; sent < EVENTS; sent++) {
      server.push(me, "nightwatch:changed", { constellationId: pond.id });
      // A late one is followed by the next at once.
      await sleep(from + APART_MS * (sent + 1) - performance.now());
    }
    await sleep(REST_MS);
  }
  const loads = () => Object.values(LOADS).map((target) => server.requestsTo(target).length);

  const each = await repeat(async () => {
    await sleep(REST_MS);
    const before = loads();
    const news = await page.evaluateHandle(hearNews);
    const frame = await longestFrame(page, hurry);
    const inAll = loads().map((count, index) => count - (before[index] ?? 0));
    // On a busy machine it lasts longer than a second. Each that has begun counts.
    const seconds = Math.ceil(await news.evaluate((end) => end()));
    return { frame, loads: inAll.map((count) => count / seconds) };
  });

  return [
    {
      what: `${EVENTS} events of the night watch in a second: longest frame`,
      unit: "ms",
      samples: each(({ frame }) => frame),
      budget: { median: 50 },
    },
    ...Object.keys(LOADS).map((target, index) => ({
      what: `  loads of ${target} in a second`,
      unit: "" as const,
      samples: each(({ loads }) => loads[index] ?? 0),
      budget: { worst: 3 },
    })),
  ];
};
