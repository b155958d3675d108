import type { BrowserContext } from "playwright-core";
import type { Stage } from "../app/support/stage";
import { repeat } from "./measure";
import { addProbe, readProbe } from "./probe";
import { percentile } from "./table";

/** The median start of the empty page, to its first frame, on the machine that the budgets are for. */
export const USUAL_START_MS = 99;

/** Opens the empty page in a tab of its own. */
export async function startEmptyPage(context: BrowserContext, emptyPage: string) {
  const tab = await context.newPage();
  await addProbe(tab, "h1");
  await tab.goto(emptyPage);
  const start = await readProbe(tab);
  await tab.close();
  return start;
}

/** The start of the empty page, as a multiple of its usual time. */
export const paceOf = (starts: number[]) => percentile(starts, 0.5) / USUAL_START_MS;

/** The pace of this machine, as busy as it is now. */
export async function measurePace({ start }: Stage, emptyPage: string): Promise<number> {
  const app = await start({ computer: "pace" });
  const each = await repeat(() => startEmptyPage(app.context, emptyPage));
  await app.stop();
  return paceOf(each(({ drawn }) => drawn));
}
