import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { seriousFindings } from "./accessibility";
import type { RunningApp } from "./launch";
import { openStage, type Stage } from "./stage";

/** The host outlives such an error, so its exit code does not tell of it. */
const UNCAUGHT_IN_HOST = /^Uncaught in .*/gm;

export interface Journey extends Omit<Stage, "apps" | "close"> {
  /** Lets errors like this one pass: the journey brings them about on purpose. */
  allowError(like: RegExp): void;
}

export async function expectAccessible(page: Page): Promise<void> {
  expect(await seriousFindings(page), "serious findings of axe").toEqual([]);
}

/** For an app that follows the system's theme. It is left in the light one. */
export async function expectAccessibleDayAndNight({ page, system }: RunningApp): Promise<void> {
  for (const theme of ["dark", "light"]) {
    await system.setDark(theme === "dark");
    await page.locator(`html[data-theme=${theme}]`).waitFor();
    await expectAccessible(page);
  }
}

/**
 * A test that tells a story with the built app. It also fails when a page throws or writes an error,
 * when the host throws or ends badly, and on serious findings of axe on the screens that it ends on; for the
 * screens on the way there is `expectAccessible`.
 */
export function journey(
  name: string,
  story: (journey: Journey) => Promise<void>,
  options: { timeout?: number } = {},
): void {
  test(name, options, async ({ onTestFailed, onTestFinished }) => {
    const { apps, close, ...stage } = await openStage({ restful: true });
    const allowed: RegExp[] = [];
    onTestFinished(close);
    onTestFailed(() => {
      for (const app of apps()) console.log([app.output(), ...app.errors].join("\n"));
    });

    await story({ ...stage, allowError: (like) => allowed.push(like) });

    for (const app of apps()) {
      const shown = await app.system.windows().catch(() => []);
      if (shown.some(({ url, crashed }) => url.startsWith("file:") && !crashed)) {
        await expectAccessible(app.page);
      }
      await app.stop();
      const errors = [...app.errors, ...(app.output().match(UNCAUGHT_IN_HOST) ?? [])];
      const unexpected = errors.filter((error) => !allowed.some((like) => like.test(error)));
      expect(unexpected, "errors of the pages and the host").toEqual([]);
      expect(await app.ended, "the host's exit code").toBe(0);
    }
  });
}
