// The strip up there: my constellations in my own order, and in folders.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { flyIn, startInConstellation, tile } from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { expectFocusOn, menuItem, startAs } from "./support/steps";

/** What the strip lists, from top to bottom. */
const listed = (page: Page) =>
  page
    .getByRole("navigation", { name: "Your constellations" })
    .getByRole("listitem")
    .getByRole("button")
    .evaluateAll((buttons) => buttons.map((button) => (button as HTMLElement).title));

journey(
  "constellations are dragged into folders and out again, on every computer",
  async (stage) => {
    const { server } = stage;
    const { app, suki, wren } = await startInConstellation(stage);
    const { page } = app;
    for (const name of ["Moths", "Newts", "Owls"])
      server.addMember(server.createConstellation(suki, { name }), wren);
    await flyIn(page);
    await expect.poll(() => listed(page)).toEqual(["Pond Watch", "Moths", "Newts", "Owls"]);
    const { page: elsewhere } = await startAs(stage, wren, { computer: "laptop" });
    await flyIn(elsewhere);

    await tile(page, "Owls").dragTo(tile(page, "Moths"));
    const folder = tile(page, /^Moths, Owls folder, 2 constellations/);
    await folder.click();
    await expect
      .poll(() => listed(elsewhere))
      .toEqual(["Pond Watch", "Moths, Owls", "Moths", "Owls", "Newts"]);
    await expectAccessible(page);

    await folder.click({ button: "right" });
    await menuItem(page, "Rename folder").click();
    await page.keyboard.type("After dark");
    await page.keyboard.press("Enter");
    const named = tile(page, /^After dark folder/);
    await expectFocusOn(named);
    await tile(elsewhere, /^After dark folder/).waitFor();

    // Between two inside, and then past the head of the folder.
    await tile(page, "Newts").dragTo(tile(page, "Owls"), { targetPosition: { x: 22, y: 4 } });
    await expect
      .poll(() => listed(elsewhere))
      .toEqual(["Pond Watch", "After dark", "Moths", "Newts", "Owls"]);
    await tile(page, "Owls").focus();
    await page.keyboard.press("Alt+Shift+ArrowUp");
    await page.keyboard.press("Alt+Shift+ArrowLeft");
    await expectFocusOn(tile(page, "Owls"));
    await page.keyboard.press("Alt+Shift+ArrowUp");
    await expect
      .poll(() => listed(elsewhere))
      .toEqual(["Pond Watch", "Owls", "After dark", "Moths", "Newts"]);
    await page.keyboard.press("Alt+Shift+ArrowRight");
    await expectFocusOn(tile(page, /^Pond Watch, Owls folder/));

    await named.click({ button: "right" });
    await menuItem(page, "Ungroup keeps the constellations").click();
    await expect.poll(() => listed(elsewhere)).toEqual(["Pond Watch, Owls", "Moths", "Newts"]);
  },
);
