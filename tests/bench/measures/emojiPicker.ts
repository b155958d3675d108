// The picker in the gallery: opened for the first time and again, then crossed by wheel and by keys.
import type { Page } from "playwright-core";
import { inPicker, PICTURED, picker } from "../../app/support/emojiPicker";
import { openGallery } from "../../app/support/gallery";
import { button } from "../../app/support/steps";
import { longestFrame } from "../frames";
import { type Figure, type Measure, repeat } from "../measure";

/** From the pointer reaching a button to the end of its press, for a quick hand. */
const AIM_MS = 150;
/** Of somebody who has used the picker for a while: their pictures lie far apart. */
const RECENT = [..."😂👍🔥😭🙏🎉👀✨💀🥰🤔😅💯🙌😎🍕🌙🐱🚀🎲🌸🤝☕🎵"];
const STEPS = 40;
const WHEEL_NOTCH = 120;
/** How fast a held key repeats, and a wheel is turned. */
const STEP_MS = 33;

/** Runs in the page: from the press to the end of the frame with the panel, and with its pictures. */
async function open(pictured: string) {
  const from = performance.now();
  const until = async (selector: string) => {
    while (!document.querySelector(selector)) await new Promise(requestAnimationFrame);
    await new Promise<void>((done) => scheduler.postTask(done, { priority: "user-blocking" }));
    return performance.now() - from;
  };
  document.querySelector<HTMLElement>("main button")?.click();
  await new Promise(requestAnimationFrame);
  const [panel, filled] = await Promise.all([until("[role=dialog]"), until(pictured)]);
  return { panel, filled };
}

async function longestStep(page: Page, step: () => Promise<void>): Promise<number> {
  const longest = await longestFrame(page, async () => {
    for (let count = 0; count < STEPS; count++)
      await Promise.all([step(), page.waitForTimeout(STEP_MS)]);
  });
  // A grid that stood still would have the best frames of all.
  await picker(page).locator("nav > :first-child[aria-current=false]").waitFor();
  return longest;
}

export const measure: Measure = async ({ start }) => {
  const page = await openGallery((await start()).page, "emoji");
  await page.evaluate(
    (recent) => localStorage.setItem("nimbro.emoji.recent.gallery", recent),
    JSON.stringify(RECENT),
  );

  /** Each time from a new page, so that no picture has been drawn before. */
  async function openAnew({ aimed }: { aimed: boolean }) {
    await page.mouse.move(0, 0);
    await page.reload();
    await page.getByRole("main").waitFor();
    if (aimed) {
      await button(page, "Add emoji").hover();
      await page.waitForTimeout(AIM_MS);
      await page.mouse.move(0, 0);
    }
    const times = await page.evaluate(open, PICTURED);
    await inPicker(page, "flag: Wales").waitFor({ state: "attached" });
    return times;
  }

  const each = await repeat(async () => {
    const first = await openAnew({ aimed: true });
    await picker(page).hover();
    const wheel = await longestStep(page, () => page.mouse.wheel(0, WHEEL_NOTCH));
    const sudden = await openAnew({ aimed: false });
    const keys = await longestStep(page, () => page.keyboard.press("ArrowDown"));
    await page.keyboard.press("Escape");
    return { first, sudden, wheel, keys, again: await page.evaluate(open, PICTURED) };
  });

  const figure = (what: string, pick: Parameters<typeof each>[0], median: number): Figure => ({
    what,
    unit: "ms",
    samples: each(pick),
    budget: { median },
  });
  return [
    figure(
      `emoji picker: first opening, aimed at for ${AIM_MS} ms, to its pictures`,
      ({ first }) => first.filled,
      100,
    ),
    figure("  pressed with no time to prepare, to the panel", ({ sudden }) => sudden.panel, 100),
    { what: "    and to its pictures", unit: "ms", samples: each(({ sudden }) => sudden.filled) },
    figure("  later openings, to its pictures", ({ again }) => again.filled, 100),
    figure("  longest frame under the wheel", ({ wheel }) => wheel, 32),
    figure("  longest frame under a held arrow key", ({ keys }) => keys, 32),
  ];
};
