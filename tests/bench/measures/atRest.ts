// What a screen takes while nobody touches it: the processor time of its page and of the process that
// draws it, as a share of one core. Where something drifts, an empty page with one firefly is the measure.
import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import { card, flyIn, nebulaRow } from "../../app/support/constellation";
import { openChat } from "../../app/support/conversation";
import type { RunningApp } from "../../app/support/launch";
import { button, signInForm, startAs } from "../../app/support/steps";
import { joinTable, token } from "../../app/support/tabletop";
import { giveTurn } from "../../app/support/turns";
import { addChatWith, addManyChats, openEmptyPage, ROWS } from "../chats";
import { layLargeTable } from "../largeTable";
import type { Figure, Measure } from "../measure";

const SETTLED_WITHIN_MS = 60_000;
/** So long the way to the speakers stays open after the sound of the sign-in. */
const SPEAKERS_OPEN_MS = 12_000;
const REST_MS = 10_000;
const SHARE_AT_REST = 2;
const TIMES_A_FIREFLY = 1.5;

const FIREFLY = `<style>
  i {
    position: fixed;
    inset: 50%;
    width: 60px;
    height: 60px;
    background: radial-gradient(closest-side, orange, transparent);
    animation: drift 4s ease-in-out infinite;
  }
  @keyframes drift { 50% { translate: 3px -6px } }
</style><i></i>`;

/** In percent, once all that moves for a while has come to its end. */
async function shareAtRest(page: Page): Promise<number> {
  const cdp = await page.context().browser()?.newBrowserCDPSession();
  if (!cdp) throw new Error("The browser has gone");
  const seconds = async () => {
    const { processInfo } = await cdp.send("SystemInfo.getProcessInfo");
    const drawing = processInfo.filter(({ type }) => type === "renderer" || type === "GPU");
    return drawing.reduce((sum, { cpuTime }) => sum + cpuTime, 0);
  };

  await page.waitForFunction(
    () =>
      document.getAnimations().every(
        ({ playState, effect }) =>
          // What goes by the place of a scrollbar has no time to end at.
          playState !== "running" || !Number.isFinite(effect?.getComputedTiming().endTime),
      ),
    null,
    { polling: 500, timeout: SETTLED_WITHIN_MS },
  );
  await sleep(SPEAKERS_OPEN_MS);
  const [before, from] = [await seconds(), performance.now()];
  await sleep(REST_MS);
  const share = (await seconds()) - before;
  return (share / (performance.now() - from)) * 100_000;
}

async function openDashboard({ page }: RunningApp): Promise<void> {
  await flyIn(page);
  await button(page, "All your constellations").click();
  await card(page).first().waitFor();
}

async function openStartBoard({ page }: RunningApp): Promise<void> {
  await flyIn(page);
  await nebulaRow(page, "Reeds").click();
  await button(page, "Campfire").click();
  await button(page, "New campaign").waitFor();
}

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const newcomer = server.addPerson({ username: "robin" });
  addManyChats(bench);
  addChatWith(bench, "Milo", ROWS);
  addChatWith(bench, "Suki", 0);
  const pond = server.createConstellation(me, { name: "Pond Watch" });
  const { chat } = server.addNebula(pond, { name: "general" });
  server.addNebula(pond, { name: "Reeds", kind: "voice" });
  server.fillChat(chat, { messages: server.chatter([me], ROWS) });
  const gm = server.addPerson({ username: "juniper" });
  const lanterns = server.addChat({ members: [gm, me], name: "Lanterns" });
  const campaign = layLargeTable(server, gm, lanterns, [me]);
  giveTurn(server, campaign, me.displayName);

  const app = await bench.start({ restful: false, computer: "new" });
  await signInForm(app.page).waitFor();
  const signIn = await shareAtRest(app.page);
  // It would go on beside the empty page.
  await app.page.setContent("");
  const tab = await openEmptyPage(app.page, bench);
  const empty = await shareAtRest(tab);
  await tab.evaluate((firefly) => document.body.insertAdjacentHTML("beforeend", firefly), FIREFLY);
  const firefly = await shareAtRest(tab);
  await app.stop();

  async function shareOf(person: typeof me, open?: (app: RunningApp) => Promise<void>) {
    const app = await startAs(bench, person, { restful: false, computer: person.username });
    await open?.(app);
    const share = await shareAtRest(app.page);
    await app.stop();
    return share;
  }

  async function openTable({ page }: RunningApp): Promise<void> {
    await joinTable(bench, page, me, campaign);
    await token(page, me.displayName).waitFor();
  }

  const still = (what: string, share: number): Figure => ({
    what: `at rest: ${what}`,
    unit: "%",
    samples: [share],
    empty: [empty],
    budget: { median: SHARE_AT_REST },
  });
  const drifting = (what: string, share: number): Figure => ({
    what: `at rest, fireflies adrift: ${what}`,
    unit: "%",
    samples: [share],
    empty: [firefly],
    budget: { median: TIMES_A_FIREFLY * firefly },
    pace: 1,
  });
  return [
    still("the friends page", await shareOf(me)),
    still("a chat", await shareOf(me, ({ page }) => openChat(page, "Milo"))),
    still("a nebula", await shareOf(me, ({ page }) => flyIn(page))),
    drifting("the sign-in screen", signIn),
    drifting("a newcomer's first screen", await shareOf(newcomer)),
    drifting("an empty chat", await shareOf(me, ({ page }) => openChat(page, "Suki"))),
    drifting("the dashboard", await shareOf(me, openDashboard)),
    drifting("the start board of the tabletop", await shareOf(me, openStartBoard)),
    drifting("a large map on which a turn glows", await shareOf(me, openTable)),
  ];
};
