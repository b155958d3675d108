import { expect } from "vitest";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { arrive, button, openGear, startAsWren } from "./support/steps";

/** As an older version has left it. */
const SAW_AN_OLD_ONE = `localStorage["nimbro.whatsNew.seen"] ??= "0.11.4"`;

journey(
  "after an update the app tells once what is new, such as the year in review",
  async (stage) => {
    const { app, wren } = await startAsWren(stage, {
      tellsNews: true,
      before: (_system, page) => page.addInitScript(`try { ${SAW_AN_OLD_ONE} } catch {}`),
    });
    const { page } = app;
    const news = page.getByRole("dialog", { name: "A place for all of you" });
    await news.getByRole("region", { name: "Nimbro 0.16.0" }).waitFor();
    await button(page, "Got it").and(page.locator(":focus")).waitFor();
    await expectAccessibleDayAndNight(app);
    await page.keyboard.press("Escape");
    await news.waitFor({ state: "detached" });

    const hasLooked = page.waitForRequest(/\/unseen-/);
    await page.reload();
    await arrive(page, wren);
    await hasLooked;
    // The stars of the year would keep a machine without a graphics card at work.
    await page.emulateMedia({ reducedMotion: "reduce" });
    // The notes would lie over the menu.
    await openGear(page);
    await page.getByRole("menuitem", { name: "Year in Glow" }).click();
    await page.getByText("messages sent").waitFor();
    expect(await page.getByRole("dialog").count()).toBe(1);
    await page.keyboard.press("ArrowRight");
    await page.getByText("across 0 calls").waitFor();
  },
);
