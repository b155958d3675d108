// The whole sheet of somebody who knows 100 spells, opened beside the map, and a hit that lands meanwhile.
import { setTimeout as sleep } from "node:timers/promises";
import { button, signIn } from "../../app/support/steps";
import { joinTable } from "../../app/support/tabletop";
import { startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { pressToPaint } from "../pressToPaint";
import { noteRows, recolourTitle } from "../redraws";
import { percentile } from "../table";
import { workMeter } from "../workMeter";

/**
 * At ten spells to a level, at / 10 rounded down gives levels 0 to 9: spell 0 is of level 0, spell
 * 99 of level 9. More than 100 would make a level 10.
 */
const SPELLS = 100;
/**
 * Each hit takes one point and nothing heals, so this must exceed the hits of both loops below
 * together.
 */
const HP = 500;
const REST_MS = 300;

const WINDOW = "[role=dialog]";
/**
 * Matches only once a single list holds its hundredth item, so waiting for it means waiting for
 * the last spell, not for the first few.
 */
const LAST_SPELL = `${WINDOW} [role=tabpanel] li:nth-child(${SPELLS})`;
/** All that tells nothing of hit points. */
const OTHERS = ["h2", "[role=tablist]", "[role=tabpanel]"]
  .map((part) => `${WINDOW} ${part}`)
  .join();

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const gm = server.addPerson({ username: "juniper" });
  const chat = server.addChat({ members: [gm, me], name: "Lanterns" });
  const campaign = server.makeCampaign(gm, chat);
  const character = server.addCharacter(campaign, {
    name: "Bramble",
    owner: me,
    sheet: {
      classes: [{ name: "Wizard", level: 20, hitDie: 6, caster: "full" }],
      hp: { current: HP, max: HP, temp: 0 },
      spellcasting: {
        ability: "int",
        spells: Array.from({ length: SPELLS }, (_, at) => ({
          name: `Spell ${at}`,
          level: Math.floor(at / 10),
          prepared: true,
          castingTime: "1 action",
          range: "60 feet",
          roll: "2d6",
          notes: "It surprises everybody in sight.",
        })),
      },
    },
  });
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await joinTable({ server }, page, me, campaign);

  // Before each press the pointer already rests on its target for REST_MS, so what the hover sets
  // off is not part of the time.
  const openings = await repeat(async () => {
    await button(page, "Open the full sheet").hover();
    await sleep(REST_MS);
    const sheet = await pressToPaint(page, `${WINDOW} [role=tabpanel]`);
    await page.getByRole("tab", { name: "Spells" }).hover();
    await sleep(REST_MS);
    const spells = await pressToPaint(page, LAST_SPELL);
    await page.keyboard.press("Escape");
    // The old window has to be gone before the next run, or its tab panel would match the selector
    // before the new sheet is there.
    await page.locator(WINDOW).waitFor({ state: "detached" });
    return { sheet, spells };
  });

  // Opened once more, and left open at the spells for all that follows.
  await button(page, "Open the full sheet").click();
  await page.getByRole("tab", { name: "Spells" }).click();
  await page.locator(LAST_SPELL).waitFor();
  // The page's label names the exact number, so this has to go down with every hit on the server:
  // after the first, the wait is for "499 of 500 hit points".
  let left = HP;
  function hurt(): void {
    server.hurt(campaign, character, 1);
    left--;
  }
  const redrawn = await repeat(async () => {
    const parts = await page.evaluateHandle(noteRows, OTHERS);
    hurt();
    // Once the label shows the new number, the hit has reached the sheet. A count of 0 then means
    // that the other parts stood still, not that it was taken too early.
    await page.locator(WINDOW).getByLabel(`${left} of ${HP} hit points`).waitFor();
    return parts.evaluate((count) => count());
  });
  // Each frame of the bar's glide would be counted too.
  await page.emulateMedia({ reducedMotion: "reduce" });
  const workOf = await workMeter(page, REST_MS);
  const hits = await repeat(() => workOf(hurt));
  // The work of a tiny change to the page. Its median is taken off every hit: with a median of 3
  // ms, a hit of 7 ms is reported as 4. A sample can fall below zero.
  const least = await repeat(() => workOf(() => page.evaluate(recolourTitle)));
  const leastWork = percentile(
    least(({ work }) => work),
    0.5,
  );

  return [
    {
      what: `a whole sheet with ${SPELLS} spells, from the press until it is painted`,
      unit: "ms",
      samples: openings(({ sheet }) => sheet),
      budget: { median: 100 },
    },
    {
      what: "  its spells, from the press on their tab",
      unit: "ms",
      samples: openings(({ spells }) => spells),
      budget: { median: 100 },
    },
    {
      what: "a hit while they are open: main-thread work",
      unit: "ms",
      samples: hits(({ work }) => work - leastWork),
      budget: { median: 5 },
    },
    {
      what: "  parts of the sheet redrawn beside the hit points",
      unit: "",
      samples: redrawn((count) => count),
      budget: { worst: 0 },
    },
  ];
};
