// Constellations of 1,000 people and 100 nebulas: from one to the other, while people come and go in
// their voice.
import { setTimeout as sleep } from "node:timers/promises";
import type { Person } from "../../../dev/server/world/people";
import { flyIn, tile } from "../../app/support/constellation";
import { messageRows } from "../../app/support/conversation";
import { signIn } from "../../app/support/steps";
import { addManyChats, ROW, ROWS, readAllRows, startWithProbe } from "../chats";
import { openFull } from "../firstFrame";
import { type Bench, type Measure, repeat } from "../measure";
import { noteRows } from "../redraws";
import { workMeter } from "../workMeter";

const PEOPLE = 1000;
const NEBULAS = 100;
const SIDEBAR_ROW = "[data-row^='neb:']";
/** Until the lists have been loaded again, too. */
const REST_MS = 900;

/**
 * Both constellations get the same people, but each has its own chat and voice nebula. These are
 * handed back, since the runs need them later.
 */
function addConstellation({ server, me }: Bench, name: string, people: Person[]) {
  const constellation = server.createConstellation(me, { name });
  server.addMember(constellation, people);
  const { id: categoryId } = server.addCategory(constellation, "Everything else");
  const { chat } = server.addNebula(constellation, { name: "general" });
  const voice = server.addNebula(constellation, { name: "Lounge", kind: "voice" });
  // "general" and "Lounge" are the first two, so counting from 3 to 100 adds the other 98.
  for (let number = 3; number <= NEBULAS; number++)
    server.addNebula(constellation, { name: `room-${number}`, categoryId });
  // Only the first 30 people write, though all are members.
  server.fillChat(chat, { messages: server.chatter(people.slice(0, 30), ROWS) });
  return { name, constellation, chat, voice };
}

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  addManyChats(bench);
  const people = server.addPeople(PEOPLE - 1);
  const places = ["Pond Watch", "Night Walks"].map((name) => addConstellation(bench, name, people));
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await flyIn(page);
  // Each is visited and read back once, so that the timed openings find its messages in memory.
  // "Night Walks" comes last, so the first timed run, to "Pond Watch", is a real change of place.
  for (const { name } of places) {
    await tile(page, name).click();
    await messageRows(page).first().waitFor();
    await readAllRows(page);
  }

  let turn = 0;
  const opened = await repeat(() => {
    const { name, chat } = places[turn++ % places.length] as (typeof places)[number];
    return openFull(page, tile(page, name), chat);
  });

  // The counter already points at the next place, so the one now open is a step back: after 10
  // runs, 9 % 2 is 1, "Night Walks". A change in the other one would not be a change to the
  // sidebar in view.
  const { constellation, voice } = places[(turn - 1) % places.length] as (typeof places)[number];
  // The defaults only satisfy the types: with 999 people, both come from the list.
  const [host = me, guest = me] = people;
  // The host joins and stays, so the call is never empty when the guest leaves, and this one
  // object can be asked each time who is in it.
  const call = server.joinVoice(host, constellation, voice);
  /** Somebody comes, or leaves again. */
  function change(): void {
    // Asks the call itself instead of keeping a flag, so the turns stay right across both loops
    // that use this.
    if (call.parts.has(guest)) server.leaveCall(guest, call);
    else server.joinVoice(guest, constellation, voice);
  }
  const each = await repeat(async () => {
    // Lets the effects of the change before settle, so that they are not counted in this run.
    await sleep(REST_MS);
    const sidebar = await page.evaluateHandle(noteRows, SIDEBAR_ROW);
    const messages = await page.evaluateHandle(noteRows, ROW);
    change();
    await sleep(REST_MS);
    const run = {
      sidebar: await sidebar.evaluate((count) => count()),
      messages: await messages.evaluate((count) => count()),
    };
    // A count of 0 would meet the budget of at most 1, though the change had never been shown. So
    // it fails here instead.
    if (run.sidebar === 0) throw new Error("The sidebar did not show who is in voice");
    return run;
  });
  const workOf = await workMeter(page, REST_MS);
  // Comings and leavings alternate, so the samples hold both.
  const metered = await repeat(() => workOf(change));

  return [
    {
      what: "opening a constellation of 1,000 people with a chat of 150 messages, in memory",
      unit: "ms",
      samples: opened((time) => time),
      budget: { median: 60, p95: 90 },
    },
    {
      what: "somebody comes into its voice, or leaves: main-thread work",
      unit: "ms",
      samples: metered(({ work }) => work),
      budget: { median: 5 },
    },
    {
      what: "  not counted: its work at rest in the same time",
      unit: "ms",
      samples: metered(({ atRest }) => atRest),
    },
    {
      what: "  rows of the sidebar redrawn",
      unit: "",
      samples: each(({ sidebar }) => sidebar),
      budget: { worst: 1 },
    },
    {
      what: "  message rows redrawn",
      unit: "",
      samples: each(({ messages }) => messages),
      budget: { worst: 0 },
    },
  ];
};
