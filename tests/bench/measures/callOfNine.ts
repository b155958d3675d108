// A call in an open group of nine, whose people speak in turn.
import { setTimeout as sleep } from "node:timers/promises";
import { messageBox } from "../../app/support/conversation";
import { button, signIn } from "../../app/support/steps";
import { openEmptyPage, openWithAllRows, ROW, ROWS, startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { noteRows, recolourTitle } from "../redraws";
import { percentile } from "../table";
import { typeInto } from "../typing";
import { workMeter } from "../workMeter";

const TILE = "[aria-label=Call] [data-flip]";
const REST_MS = 300;
/** A quick talk: each says a few words. */
const TURN_MS = 700;

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const friends = server.addFriends(me, 8);
  const [caller = me] = friends;
  const members = [me, ...friends];
  const messages = server.chatter(members, ROWS);
  const group = server.addChat({ members, name: "Supper club", messages });
  const call = server.startCall(caller, group, { ring: friends });
  await server.seatInCall(call, ...friends);
  const media = await server.media();

  const page = await startWithProbe(bench);
  await signIn(page, me);
  await openWithAllRows(page, "Supper club");
  await button(page, "Join call").click();
  // The microphone of a browser without one hears a beep each second.
  await button(page, "Mute microphone").click();
  await button(page, "Unmute microphone").waitFor();
  await page.locator(TILE).nth(friends.length).waitFor();

  let turn = 0;
  /** Somebody begins to speak, or stops. */
  function change(): void {
    const speaker = friends[(turn >> 1) % friends.length];
    media.speak(call.id, turn++ % 2 === 0 && speaker ? [speaker.id] : []);
  }

  const each = await repeat(async () => {
    await sleep(REST_MS);
    const tiles = await page.evaluateHandle(noteRows, TILE);
    const rows = await page.evaluateHandle(noteRows, ROW);
    change();
    await sleep(REST_MS);
    const run = {
      tiles: await tiles.evaluate((count) => count()),
      rows: await rows.evaluate((count) => count()),
    };
    if (run.tiles === 0) throw new Error("The call did not show who speaks");
    return run;
  });
  const workOf = await workMeter(page, REST_MS);
  const metered = await repeat(() => workOf(change));
  // Whatever changes in the page, the browser looks through all of it for the next frame.
  const leastChange = await repeat(() => workOf(() => page.evaluate(recolourTitle)));
  const least = percentile(
    leastChange(({ work }) => work),
    0.5,
  );

  const talk = setInterval(change, TURN_MS);
  const typed = await typeInto(messageBox(page));
  clearInterval(talk);

  const tab = await openEmptyPage(page, bench);
  await tab.evaluate(() => document.body.append(document.createElement("textarea")));
  return [
    {
      what: "somebody speaks, or stops, in a call of nine: main-thread work",
      unit: "ms",
      samples: metered(({ work }) => work - least),
      budget: { median: 3 },
    },
    {
      what: "  not counted: its work for any change, as that of a title's colour",
      unit: "ms",
      samples: leastChange(({ work }) => work),
    },
    {
      what: "  not counted: its work at rest in the same time",
      unit: "ms",
      samples: metered(({ atRest }) => atRest),
    },
    {
      what: "  tiles redrawn",
      unit: "",
      samples: each(({ tiles }) => tiles),
      budget: { worst: 1 },
    },
    {
      what: "  message rows redrawn",
      unit: "",
      samples: each(({ rows }) => rows),
      budget: { worst: 0 },
    },
    {
      what: "  a key press in the chat beside it, to the end of the next frame",
      unit: "ms",
      samples: typed,
      empty: await typeInto(tab.getByRole("textbox")),
      budget: { median: 8, p95: 12 },
    },
  ];
};
