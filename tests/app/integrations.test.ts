// How bots and outside servers come into a constellation, and what they can do there.
import { expect } from "vitest";
import { flyIn, startInConstellation } from "./support/constellation";
import { openPage, openSettingsAt } from "./support/constellationSettings";
import { messageRow } from "./support/conversation";
import { expectAccessible, expectAccessibleDayAndNight, journey } from "./support/journey";
import { chatHeading, notificationsOf, putWindow } from "./support/mainScreen";
import { alert, button, expectFocusOn } from "./support/steps";

journey(
  "a key reaches me wherever I have gone on to, and brings a bot until I end it",
  async (stage) => {
    const { server } = stage;
    const { app, wren, milo, withMilo, pond, general } = await startInConstellation(stage);
    const { page, system } = app;
    server.addRole(pond, { name: "Keeper", permissions: ["manageConstellation"] });
    server.setRoles(pond, wren, "Keeper");
    await flyIn(page);

    await openSettingsAt(page, "Integrations");
    await page.getByRole("link", { name: "Read the API docs" }).click();
    await expect.poll(system.openedOutside).toEqual([`${server.origin}/docs/api`]);
    expect((await fetch(`${server.origin}/docs/api`)).status).toBe(200);

    await button(page, "+ New API key").press("Enter");
    await page.keyboard.type("Newt Door");
    await page.getByRole("checkbox", { name: "Post in nebulas you pick" }).check();
    await button(page, "#general").click();
    await page.getByLabel("Your Nimbro password").fill("newt");
    await page.keyboard.press("Enter");
    await alert(page, "That password isn't right.").waitFor();
    await expectAccessible(page);
    await page.getByLabel("Your Nimbro password").fill(wren.password);
    const making = server.hold("POST /constellations/:id/integrations/keys");
    await page.keyboard.press("Enter");
    await making.arrived;
    await page.keyboard.press("Escape");
    await expectFocusOn(button(page, "+ New API key"));
    await openPage(page, "Overview");
    making.release();

    const once = page.getByRole("alertdialog", { name: "Copy your key now" });
    const secret = await once.locator("code").innerText();
    await expectAccessibleDayAndNight(app);
    await page.keyboard.press("Escape");
    await putWindow(app, "behind");
    server.say(milo, withMilo, "Are you there?");
    await expect.poll(() => notificationsOf(app)).toHaveLength(1);
    await system.pressNotification("Milo");
    await page.waitForFunction(() => document.hasFocus());
    expect(await once.locator("code").innerText()).toBe(secret);
    await button(page, "I've copied it").click();
    await chatHeading(page, "Milo").waitFor();

    server.postWithKey(pond, secret, general, { body: "The door is open." });
    await flyIn(page);
    await openSettingsAt(page, "Integrations");
    await page.getByText(/used just now/).waitFor();
    await button(page, "Reset key of Newt Door").press("Enter");
    await page.keyboard.type(wren.password);
    await page.keyboard.press("Enter");
    const next = await page
      .getByRole("alertdialog", { name: "Copy your new key now" })
      .locator("code")
      .innerText();
    await button(page, "I've copied it").click();
    await expectFocusOn(button(page, "Reset key of Newt Door"));
    server.postWithKey(pond, next, general, { body: "It is shut." });

    await button(page, "Delete Newt Door").click();
    await button(page, "Delete").click();
    await page.getByText("No keys yet.").waitFor();
    await page.keyboard.press("Escape");
    await messageRow(page, "It is shut.").waitFor();
    expect(() => server.postWithKey(pond, next, general, { body: "Hello?" })).toThrow();
  },
);
