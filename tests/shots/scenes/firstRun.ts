/*
 * Registers Robin afresh for each scene and walks through the welcome steps to the one wanted.
 * goTo finds that step by its heading and not by counting, so a step added in between needs no
 * change here.
 */
import type { Page } from "playwright-core";
import { enterRobin, openRegistration } from "../../app/support/registering";
import { button, heading } from "../../app/support/steps";
import { holdNext } from "../../app/support/waits";
import type { Scenes } from "../scene";

/** Robin has just registered, and goes on until that step's heading shows. */
async function goTo(page: Page, title: string): Promise<void> {
  await openRegistration(page);
  await enterRobin(page);
  // The hold is set before the click that leads to the takeoff; set afterwards, it could come too
  // late.
  const land = await holdNext(page, "takeoff");
  await button(page, "Create account").click();
  await land();
  const next = page.getByRole("dialog").getByRole("button", { name: /^(Next|Start chatting)$/ });
  await next.waitFor();
  // isVisible answers at once without waiting, which is why the button is awaited beforehand. The
  // title has to match a step's heading, since otherwise only a failing click ends the loop.
  while (!(await heading(page, title).isVisible())) await next.click();
}

export const scenes: Scenes = {
  async "welcome-photo"({ page }) {
    await goTo(page, "Welcome to Nimbro, Robin!");
    await page.getByLabel("What are you up to?").fill("Repotting the ferns");
  },

  "welcome-look": ({ page }) => goTo(page, "Pick your look"),

  async "welcome-friends"({ page, me }) {
    await goTo(page, "Find your friends");
    await page.getByLabel("Their username").fill(me.username);
    await page.keyboard.press("Enter");
    await page.getByText("Request sent to").waitFor();
  },

  "welcome-end": ({ page }) => goTo(page, "You’re all set. Glow on!"),
};
