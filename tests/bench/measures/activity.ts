// News from everywhere: people write in the nebulas of 50 constellations, 200 messages in a second, while
// the main screen shows.
import { setTimeout as sleep } from "node:timers/promises";
import type { Target } from "../../../dev/server/http/traffic";
import { signIn } from "../../app/support/steps";
import { addManyChats } from "../chats";
import { longestFrame } from "../frames";
import { type Measure, repeat } from "../measure";

const CONSTELLATIONS = 50;
const EVENTS = 200;
const APART_MS = 5;
/** Until all has been loaded again. */
const REST_MS = 1500;

const LISTS: Record<string, Target> = {
  "the constellations": "GET /constellations",
  "the pinned nebulas": "GET /constellations/pins",
  "the nebulas with news": "GET /constellations/news",
};

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  addManyChats(bench);
  const writer = server.addPerson({ username: "scribe" });
  const chats = Array.from({ length: CONSTELLATIONS }, (_, index) => {
    const constellation = server.createConstellation(writer, { name: `Pond ${index + 1}` });
    server.addMember(constellation, me);
    return server.addNebula(constellation, { name: "general" }).chat;
  });
  const { page } = await bench.start();
  await signIn(page, me);

  let seconds = 0;

  async function write(): Promise<void> {
    const from = performance.now();
    for (let sent = 0; sent < EVENTS; sent++) {
      const chat = chats[sent % CONSTELLATIONS];
      if (chat) server.say(writer, chat, "The newts are awake");
      // A late one is followed by the next at once.
      await sleep(from + APART_MS * (sent + 1) - performance.now());
    }
    // On a busy machine it lasts longer than a second: until the page has caught up.
    await page.evaluate(() => {});
    seconds = (performance.now() - from) / 1000;
    await sleep(REST_MS);
  }
  const loads = () => Object.values(LISTS).map((list) => server.requestsTo(list).length);

  const each = await repeat(async () => {
    await sleep(REST_MS);
    const before = loads();
    const frame = await longestFrame(page, write);
    const inAll = loads().map((count, index) => count - (before[index] ?? 0));
    return { frame, loads: inAll.map((count) => count / seconds) };
  });

  return [
    {
      what: `${EVENTS} messages in a second, in ${CONSTELLATIONS} constellations: longest frame`,
      unit: "ms",
      samples: each(({ frame }) => frame),
      budget: { median: 50 },
    },
    ...Object.keys(LISTS).map((list, index) => ({
      what: `  loads of ${list} in a second`,
      unit: "" as const,
      samples: each(({ loads }) => loads[index] ?? 0),
      budget: { worst: 3 },
    })),
  ];
};
