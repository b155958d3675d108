// The hub of a campaign that has gone on for years, open beside a fight: each hit changes a character, and
// any change to one may be news for the hub.
import { setTimeout as sleep } from "node:timers/promises";
import { button, signIn } from "../../app/support/steps";
import { joinTable } from "../../app/support/tabletop";
import { startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { noteRows } from "../redraws";

const HITS = 20;
const APART_MS = 50;
const HP = 5000;
const EVENINGS = 60;
/** Until all has been loaded again. */
const REST_MS = 1500;

const PARTS = ["header", "[role=tablist]", "[role=tabpanel]"]
  .map((part) => `[role=dialog] ${part}`)
  .join();

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const players = server.addPeople(6);
  const chat = server.addChat({ members: [me, ...players], name: "Lanterns" });
  const campaign = server.makeCampaign(me, chat);
  const party = players.map((owner, at) =>
    server.addCharacter(campaign, { name: `Hero ${at}`, owner, sheet: { hp: { max: HP } } }),
  );
  for (let evening = 0; evening < EVENINGS; evening++) {
    server.addSession(campaign, { recap: "It rained, and somebody laughed. ".repeat(50) });
    server.addQuest(campaign, { title: `Quest ${evening}` });
    server.writeJournal(me, campaign, { name: `Somebody ${evening}` });
  }
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await joinTable({ server }, page, me, campaign);
  await button(page, "Campaign hub").click();
  await page.getByRole("tab", { name: "Overview" }).waitFor();

  const loads = () => server.requestsTo("GET /campfire/campaigns/:id/hub").length;
  const each = await repeat(async () => {
    await sleep(REST_MS);
    const before = loads();
    const parts = await page.evaluateHandle(noteRows, PARTS);
    const from = performance.now();
    for (let hit = 1; hit <= HITS; hit++) {
      const hero = party[hit % party.length];
      if (hero) server.hurt(campaign, hero, 1);
      await sleep(from + APART_MS * hit - performance.now());
    }
    // On a busy machine it lasts longer. Each second that has begun counts.
    const seconds = Math.ceil((performance.now() - from - APART_MS) / 1000);
    await sleep(REST_MS);
    const redrawn = await parts.evaluate((count) => count());
    return { loads: (loads() - before) / seconds, redrawn };
  });

  return [
    {
      what: `${HITS} hits in a second, beside an open campaign hub: its loads`,
      unit: "",
      samples: each((run) => run.loads),
      budget: { worst: 3 },
    },
    {
      what: "  its parts redrawn",
      unit: "",
      samples: each(({ redrawn }) => redrawn),
      budget: { worst: 0 },
    },
  ];
};
