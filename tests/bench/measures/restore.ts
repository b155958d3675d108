// Each run is a new start of host and browser, with the token on disk. The clock starts when the
// window begins to load its page; the empty page follows in a new tab, and finds the browser warm.
import { arrive, signIn } from "../../app/support/steps";
import { addManyChats } from "../chats";
import { type Measure, repeat } from "../measure";
import { paceOf, startEmptyPage, USUAL_START_MS } from "../pace";
import { addProbe, type Probe, readProbe } from "../probe";

declare const probe: Probe;

const FIRST_ROW = "[data-chat] button";

export const measure: Measure = async (bench) => {
  const { start, restart, me, emptyPage } = bench;
  addManyChats(bench);
  let app = await start();
  await signIn(app.page, me);

  const each = await repeat(async () => {
    app = await restart(app, { before: (_system, blank) => addProbe(blank, FIRST_ROW) });
    // Before any locator: the first one runs a large script of its own in the page.
    await app.page.evaluate(() => probe.drawn);
    await arrive(app.page, me);
    // The longest task may come after the first row, with the last of the friends.
    await app.page.locator("main li").nth(199).waitFor({ state: "attached" });
    const own = await readProbe(app.page);

    return { own, empty: await startEmptyPage(app.context, emptyPage) };
  });

  const empty = each((run) => run.empty.drawn);
  const pace = paceOf(empty);
  return [
    {
      what: "500 chats, 200 friends: stored session to first row",
      unit: "ms",
      samples: each(({ own }) => own.drawn),
      empty,
      budget: { median: 3 * USUAL_START_MS },
      pace,
    },
    {
      what: "  its longest task (0: under 50 ms)",
      unit: "ms",
      samples: each(({ own }) => own.task),
      empty: each(({ empty }) => empty.task),
      budget: { worst: 100 },
      pace,
    },
  ];
};
