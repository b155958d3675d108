import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Result } from "axe-core";
import type { Page } from "playwright-core";
import { root } from "../../../scripts/tools";

const AXE = readFileSync(join(root, "node_modules", "axe-core", "axe.min.js"), "utf8");

/** What axe holds to be serious or worse on the page as it is now, a line for each element. */
export async function seriousFindings(page: Page): Promise<string[]> {
  const findings = await look(page);
  // What has just loaded may have begun to fade in while axe looked around. A real fault is there again.
  return findings.length > 0 ? look(page) : findings;
}

async function look(page: Page): Promise<string[]> {
  // Half-way through a fade, no text has its contrast.
  await page.evaluate(async () => {
    // A fade begins in the frame after its text has come.
    if (!document.hidden) await new Promise(requestAnimationFrame);
    const fading = document.getAnimations().filter(({ effect, playState }) => {
      // Below another screen time stands still, and so it does in rows out of view.
      const shown =
        effect instanceof KeyframeEffect &&
        effect.target?.textContent &&
        effect.target.checkVisibility({ contentVisibilityAuto: true });
      return (
        shown && playState === "running" && Number.isFinite(effect.getComputedTiming().endTime)
      );
    });
    await Promise.allSettled(fading.map(({ finished }) => finished));
  });
  // Half a megabyte takes the page longer to read than axe then needs.
  if (!(await page.evaluate("'axe' in window"))) await page.evaluate(`${AXE};0`);
  // Another fade may begin while axe looks around: what it changes then changes at once. Left to
  // itself, axe would fetch the style sheets, which the content policy may refuse.
  const violations = await page.evaluate<Result[]>(`(async () => {
    const calm = new CSSStyleSheet();
    calm.replaceSync("* { transition: none !important }");
    document.adoptedStyleSheets.push(calm);
    const all = await axe.run({ resultTypes: ["violations"], preload: false });
    document.adoptedStyleSheets = document.adoptedStyleSheets.filter((sheet) => sheet !== calm);
    return all.violations;
  })()`);
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.html}\n${node.failureSummary}`));
}
