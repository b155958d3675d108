// What people see of a video that they watch together.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { button } from "./steps";

/** How far two players may be apart, in seconds. */
const STEP_SEC = 1.2;

/** The server's page that plays the video, within a window. */
export function player(page: Page) {
  const frame = page.frames().find((each) => each.url().includes("/watch/player"));
  if (!frame) throw new Error("No player");
  return frame;
}

async function look(page: Page) {
  try {
    return await player(page).evaluate(() => ({
      title: window.video?.title,
      state: window.video?.state(),
      time: window.video?.time() ?? 0,
      at: Date.now() / 1000,
    }));
  } catch {
    return { title: "", state: "not there", time: 0, at: 0 };
  }
}

interface Sight {
  state?: "playing" | "paused";
  /** They are past this second. */
  after?: number;
  /** Each sees what the site sends just then. */
  live?: boolean;
}

/** Waits until all of them see the same second of a video. */
export async function seeTogether(
  pages: Page[],
  title: string,
  { state = "playing", after = 0, live = false }: Sight = {},
): Promise<void> {
  await expect
    .poll(async () => {
      const seen = await Promise.all(pages.map(look));
      const areThere = seen.every(
        (each) => each.title === title && each.state === state && each.time >= after,
      );
      // A busy machine looks at one some time after the other.
      const places = seen.map(({ time, at }) => (state === "playing" ? time - at : time));
      const areClose = Math.max(...places) - Math.min(...places) <= STEP_SEC;
      return areThere && (areClose || live) ? "together" : seen;
    })
    .toBe("together");
}

/** Puts a video on, or another in its place. */
export async function putOn(page: Page, link: string, { isNext = false } = {}): Promise<void> {
  await button(page, isNext ? "Change video" : "Watch a video together").click();
  await page.getByLabel("Video link").fill(link);
  await button(page, isNext ? "Watch this instead" : "Start watching").click();
  await page.getByRole("dialog").waitFor({ state: "detached" });
}
