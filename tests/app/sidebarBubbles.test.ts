// My constellations in the sidebar of the main window.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { startInConstellation } from "./support/constellation";
import { journey } from "./support/journey";
import { button, expectFocusOn, menuItem } from "./support/steps";

const bubbles = (page: Page) => page.getByRole("list", { name: "Your constellations" });

const bubble = (page: Page, name: string) => bubbles(page).getByRole("button", { name });

const expectBubbles = (page: Page, ...names: string[]) =>
  expect
    .poll(() =>
      bubbles(page)
        .getByRole("img")
        .evaluateAll((icons) => icons.map((icon) => icon.getAttribute("aria-label"))),
    )
    .toEqual(names);

async function choose(page: Page, name: string, entry: string): Promise<void> {
  await bubble(page, name).click({ button: "right" });
  await menuItem(page, entry).click();
}

journey(
  "I look into a constellation from the sidebar, and keep at hand what I like",
  async (stage) => {
    const { server } = stage;
    const { app, suki, wren, general } = await startInConstellation(stage);
    const { page } = app;
    const moths = server.createConstellation(suki, { name: "Moth Club" });
    server.addNebula(moths, { name: "arrivals" });
    server.addMember(moths, wren);
    server.say(suki, general.chat, "Newts!");
    await expectBubbles(page, "Pond Watch, 1 new", "Moth Club");

    const list = page.getByRole("dialog", { name: "Pond Watch nebulas" });
    await bubble(page, "Pond Watch").focus();
    await page.keyboard.press("ArrowRight");
    await expectFocusOn(bubble(page, "Moth Club"));
    await page.keyboard.press("ArrowLeft");
    await page.keyboard.press("Enter");
    const row = (name: string) => list.getByRole("button", { name, exact: true });
    await row("#general, 1 unread").click();
    await button(page, "Minimize").waitFor();
    await page.keyboard.press("Escape");
    await expectFocusOn(row("#general"));

    const banner = page.getByText("Drop to pin it here");
    await row("#sightings").hover();
    await page.mouse.down();
    await page.mouse.move(200, 400, { steps: 5 });
    await banner.waitFor();
    await page.mouse.up();
    await button(page, "#sightings in Pond Watch").waitFor();
    await banner.waitFor({ state: "detached" });
    await button(page, "Unpin #sightings from your dock").waitFor();
    await page.keyboard.press("Escape");
    await list.waitFor({ state: "detached" });
    await expectFocusOn(bubble(page, "Pond Watch"));

    server.say(suki, general.chat, "And a toad!");
    await choose(page, "Moth Club", "Pin to the front");
    await expectBubbles(page, "Moth Club", "Pond Watch, 1 new");
    await choose(page, "Pond Watch", "Pin to the front");
    await choose(page, "Pond Watch", "Move left");
    await choose(page, "Pond Watch", "Mark as read");
    await expectBubbles(page, "Pond Watch", "Moth Club");

    server.answer("POST /constellations/:id/read", 500);
    await choose(page, "Moth Club", "Mark as read");
    await page.getByText("Something went wrong").waitFor();
  },
);
