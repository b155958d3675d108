// Messages, typing and friends who come and go: from the server, through the socket, the host's
// checkers and the bridge, to a main screen with 500 chats and 200 friends. Behind other windows,
// each message is a desktop notification too.
import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import type { Nimbro } from "../../../bridge/contract";
import { chatRows, putWindow } from "../../app/support/mainScreen";
import { signIn } from "../../app/support/steps";
import { addManyChats } from "../chats";
import { type Bench, type Figure, type Measure, repeat } from "../measure";
import { addProbe, type Probe } from "../probe";

declare const nimbro: Nimbro;
declare const probe: Probe;

const COUNT = 2000;
const GIVE_UP_MS = 10_000;
const REST_MS = 500;

type Chats = ReturnType<typeof addManyChats>;

/** Runs in the page, until the top row shows `lastWords`. Its times are the machine's, as the server's are. */
function watch({ lastWords, giveUpMs }: { lastWords: string; giveUpMs: number }) {
  const heard: string[] = [];
  let heardAt = Number.NaN;
  const stop = nimbro.onEvent((event) => {
    if (event.type === "message:new") heardAt = Date.now();
    if (event.type === "message:new") heard.push(event.message.id);
    if (event.type === "typing") heard.push(event.conversationId);
    if (event.type === "presence") heard.push(event.userId);
  });

  async function watchFrames() {
    const startedAt = Date.now();
    let [frameAt, longestFrame] = [startedAt, 0];
    while (frameAt - startedAt < giveUpMs) {
      await probe.afterFrame();
      longestFrame = Math.max(longestFrame, Date.now() - frameAt);
      frameAt = Date.now();
      if (!document.querySelector("[data-chat]")?.textContent.includes(lastWords)) continue;
      stop();
      return { heard, heardAt, paintedAt: frameAt, longestFrame };
    }
    throw new Error("The last message was never shown");
  }
  return { outcome: watchFrames() };
}

/** Every chat in its turn, a group last. Gives the ids by which the page will know the events. */
function sendBurst({ server, me }: Bench, chats: Chats, lastWords: string): string[] {
  return chats.flatMap((chat, index) => {
    const [friend] = chat.seats.keys();
    if (!friend) return [];
    const status = Math.random() < 0.5 ? "online" : "offline";
    server.push(me, "presence", { userId: friend.id, status });
    server.type(friend, chat);
    const lines = ["Are you there?", index === chats.length - 1 ? lastWords : "Come and see"];
    return [friend.id, chat.id, ...lines.map((line) => server.say(friend, chat, line).id)];
  });
}

/** The rows in sight whose count of unread messages is not the server's. */
async function wrongRows({ server, me }: Bench, chats: Chats, page: Page): Promise<number> {
  const labels = await chatRows(page).evaluateAll((rows) =>
    rows.map((row) => row.querySelector("[aria-label$=unread]")?.ariaLabel),
  );
  const unread = chats.toReversed().map((chat) => server.conversationOf(chat, me).unreadCount);
  return labels.filter((label, index) => label !== `${unread[index]} unread`).length;
}

export const measure: Measure = async (bench) => {
  const chats = addManyChats(bench);
  const app = await bench.start({ before: (_system, blank) => addProbe(blank) });
  const { page } = app;
  await signIn(page, bench.me);
  let bursts = 0;

  async function run() {
    await sleep(REST_MS);
    const lastWords = `That was burst ${++bursts}.`;
    const watching = await page.evaluateHandle(watch, { lastWords, giveUpMs: GIVE_UP_MS });
    const sent = sendBurst(bench, chats, lastWords);
    const sentAt = Date.now();
    if (sent.length !== COUNT) throw new Error(`The burst had ${sent.length} events`);
    const { heard, heardAt, paintedAt, longestFrame } = await watching.evaluate(
      ({ outcome }) => outcome,
    );
    const misplaced = sent.filter((id, index) => heard[index] !== id).length;
    const lost = misplaced + (await wrongRows(bench, chats, page));
    return { lost, longestFrame, painted: paintedAt - heardAt, way: heardAt - sentAt };
  }

  const figures: Figure[] = [];
  for (const where of ["in front", "behind"] as const) {
    await putWindow(app, where);
    const each = await repeat(run);
    figures.push(
      {
        what: `2,000 events in a burst, window ${where}: lost or out of order`,
        unit: "",
        samples: each(({ lost }) => lost),
        budget: { worst: 0 },
      },
      {
        what: "  longest time between two frames",
        unit: "ms",
        samples: each(({ longestFrame }) => longestFrame),
        budget: { median: 50 },
      },
      {
        what: "  the last one: its wait behind the others, from the server to the page",
        unit: "ms",
        samples: each(({ way }) => way),
      },
      {
        what: "  the last one: heard to painted",
        unit: "ms",
        samples: each(({ painted }) => painted),
        budget: { median: 300 },
      },
    );
  }
  return figures;
};
