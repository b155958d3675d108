/*
 * Shows the update card in each of its phases. Every scene is made by card, which opens the card's
 * page beside the app's, hands it a view and returns that new page instead of the app's own.
 */
import type { Page } from "playwright-core";
import type { CardView } from "../../../bridge/records/CardView";
import type { Props, Scenes } from "../scene";

const MB = 1024 * 1024;
const version = "1.4.0";
/**
 * The percentage fits the sizes: 58.4 of 94.2 is 0.62.
 */
const downloading: CardView = {
  phase: "downloading",
  version,
  percent: 62,
  transferred: 58.4 * MB,
  total: 94.2 * MB,
};

/** The card in a page of its own, with what moves for ever held at a moment that shows it well. */
const card =
  (view: CardView, reducedMotion: "reduce" | "no-preference" = "no-preference") =>
  async ({ page: app }: Props): Promise<Page> => {
    const page = await app.context().newPage();
    await page.setViewportSize({ width: 360, height: 420 });
    // Set before the page loads, so the card starts with the chosen preference.
    await page.emulateMedia({ reducedMotion });
    await page.goto(new URL("update-card.html", app.url()).href);
    await page.evaluate(`nbUpdate(${JSON.stringify(view)})`);
    await page.evaluate(() => {
      // Stopping all animations at half a second makes the picture the same each time.
      for (const animation of document.getAnimations()) {
        animation.pause();
        animation.currentTime = 500;
      }
    });
    return page;
  };

export const scenes: Scenes = {
  "update-card-checking": card({ phase: "checking" }),
  "update-card-downloading": card(downloading),
  "update-card-downloading-still": card(downloading, "reduce"),
  "update-card-installing": card({ phase: "installing", version }),
  "update-card-done": card({ phase: "done", version }),
  "update-card-offline": card({ phase: "offline" }),
};
