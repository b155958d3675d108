import axe from "axe-core";
import type { Page } from "playwright-core";

/** What axe holds to be serious or worse on the page as it is now, a line for each element. */
export async function seriousFindings(page: Page): Promise<string[]> {
  // Half-way through a fade, no text has its contrast.
  await page.evaluate(() => {
    const ending = document.getAnimations().filter(({ effect, playState }) => {
      return playState === "running" && Number.isFinite(effect?.getComputedTiming().endTime);
    });
    return Promise.allSettled(ending.map(({ finished }) => finished)).then(() => {});
  });
  await page.evaluate(`${axe.source};0`);
  // Left to itself, axe would fetch the style sheets, which the content policy may refuse.
  const { violations } = await page.evaluate<axe.AxeResults>(
    "axe.run({ resultTypes: ['violations'], preload: false })",
  );
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.html}\n${node.failureSummary}`));
}
