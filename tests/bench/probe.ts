// Clocks that run in the page itself, so that no time includes the way to the bench and back.
import type { Page } from "playwright-core";
import { TSX_HELPER } from "../app/support/tsxHelper";

export interface Probe {
  /** Waits until the next frame's work is done. */
  afterFrame(): Promise<void>;
  /** From the start of navigation to the end of the first frame with the awaited element in it. */
  drawn: Promise<number>;
  /** The longest task so far. Chromium tells only of those of 50 ms and more: 0 without one. */
  longestTask(): number;
}

declare const probe: Probe;

function createProbe(selector: string): Probe {
  const tasks: number[] = [];
  const note = (entries: PerformanceEntry[]) => tasks.push(...entries.map((each) => each.duration));
  const longTasks = new PerformanceObserver((list) => note(list.getEntries()));
  longTasks.observe({ type: "longtask" });

  const afterFrame = () =>
    new Promise<void>((done) =>
      requestAnimationFrame(() => scheduler.postTask(done, { priority: "user-blocking" })),
    );

  const found = new Promise<void>((done) => {
    const changes = new MutationObserver(() => {
      if (!document.querySelector(selector)) return;
      changes.disconnect();
      done();
    });
    changes.observe(document, { childList: true, subtree: true });
  });

  return {
    afterFrame,
    drawn: found.then(afterFrame).then(() => performance.now()),
    longestTask() {
      note(longTasks.takeRecords());
      return Math.max(0, ...tasks);
    },
  };
}

/** Runs outside the page: when it was drawn, and its longest task. */
export const readProbe = (page: Page) =>
  page.evaluate(async () => ({ drawn: await probe.drawn, task: probe.longestTask() }));

/** Gives each document that the page loads from now on a global `probe`, which awaits `selector`. */
export const addProbe = (page: Page, selector = "body") =>
  page.addInitScript(
    `${TSX_HELPER} globalThis.probe = (${createProbe})(${JSON.stringify(selector)});`,
  );
