// The settings are opened from the gear's menu: for the first time since the page loaded, and again.
import type { Page } from "playwright-core";
import { arrive, menuItem, openGear, signIn } from "../../app/support/steps";
import { startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { pressToPaint } from "../pressToPaint";

/** Of the General page. */
const FIRST_SECTION = "[role=dialog] section h2";
/** From the opened menu to the press on its entry, for a quick hand. */
const AIM_MS = 300;

async function open(page: Page): Promise<number> {
  await openGear(page);
  await menuItem(page, "Settings").hover();
  await page.waitForTimeout(AIM_MS);
  const time = await pressToPaint(page, FIRST_SECTION);
  await page.keyboard.press("Escape");
  await page.locator("[role=dialog]").waitFor({ state: "detached" });
  return time;
}

export const measure: Measure = async (bench) => {
  const { me } = bench;
  const page = await startWithProbe(bench);
  await signIn(page, me);
  const each = await repeat(async () => {
    await page.reload();
    await arrive(page, me);
    return { first: await open(page), again: await open(page) };
  });
  return [
    {
      what: "settings: first opening, from the press to the painted General page",
      unit: "ms",
      samples: each(({ first }) => first),
      budget: { median: 100 },
    },
    {
      what: "  later openings",
      unit: "ms",
      samples: each(({ again }) => again),
      budget: { median: 40 },
    },
  ];
};
