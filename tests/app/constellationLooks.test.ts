import { expect } from "vitest";
import { flyIn, goHome, nebulaRow, startInConstellation, tile } from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { chatRow } from "./support/mainScreen";
import { button, expectFocusOn, menuItem, status } from "./support/steps";
import { holdNext, waitForLateAnswers } from "./support/waits";

journey(
  "my constellations look as I like them, and stand where I have pinned them",
  async (stage) => {
    const { server } = stage;
    const { app, suki, wren, milo, withMilo } = await startInConstellation(stage);
    const { page } = app;
    const sidebar = page.getByRole("navigation", { name: /nebulas$/ });
    const schemeOf = () => sidebar.evaluate((element) => getComputedStyle(element).colorScheme);
    await flyIn(page);
    expect(await schemeOf()).toBe("dark");
    await button(page, "Your settings").click();
    const settings = page.getByRole("dialog", { name: "Settings" });
    await settings.getByLabel("Constellations look").selectOption("Daylight");
    await page.keyboard.press("Escape");
    await settings.waitFor({ state: "detached" });
    expect(await schemeOf()).toBe("light");
    await expectAccessible(page);

    await nebulaRow(page, "Reeds").click({ button: "right" });
    await menuItem(page, "Pin to Nimbro dock").click();
    await status(page, "Pinned #Reeds to your Nimbro dock.").waitFor();
    await button(page, "Options for Pond Watch").click();
    await menuItem(page, "Pin to sidebar").click();
    await expect
      .poll(async () => {
        await button(page, "Options for Pond Watch").click();
        const isPinned = await menuItem(page, "Unpin from sidebar").isVisible();
        await page.keyboard.press("Escape");
        return isPinned;
      })
      .toBe(true);

    await waitForLateAnswers(app);
    const club = server.createConstellation(suki, { name: "Moth Club" });
    const { chat } = server.addNebula(club, { name: "arrivals" });
    server.say(suki, chat, "A hawk-moth!");
    const answer = server.hold(`GET /constellations/${club.id}`);
    server.addMember(club, wren);
    await tile(page, "Moth Club").click();
    await status(page, "Flying in…").waitFor();
    const home = button(page, "Back to Nimbro home: Chats, Friends and Groups");
    while (!(await home.evaluate((element) => element === document.activeElement)))
      await page.keyboard.press("Shift+Tab");
    answer.release();
    await page.getByText("A hawk-moth!").waitFor();
    await expectFocusOn(home);

    await goHome(page);
    await chatRow(page, "Milo").waitFor();
    const land = await holdNext(page, "hop");
    server.say(milo, withMilo, "Come and see");
    await chatRow(page, "Milo").locator("[data-hops]").waitFor();
    await land();
    await chatRow(page, "Milo").locator("[data-hops]").waitFor({ state: "detached" });
  },
);
