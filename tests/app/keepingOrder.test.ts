import { expect } from "vitest";
import { flyIn, startInConstellation } from "./support/constellation";
import { openPage, openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, startAs } from "./support/steps";

journey(
  "a moderator makes newcomers wait, pauses joins, and reads it all in the log",
  async (stage) => {
    const { server } = stage;
    const { app, suki, milo, wren, pond } = await startInConstellation(stage);
    const { page, system } = app;
    server.addRole(pond, {
      name: "Keeper",
      permissions: ["manageConstellation", "timeoutKick", "deleteMessages"],
    });
    server.setRoles(pond, wren, "Keeper");
    const ivy = server.addPerson({ username: "ivy", emailVerified: false });
    server.addMember(pond, ivy);
    const { page: hers } = await startAs(stage, ivy, { computer: "hers" });
    await flyIn(hers);
    const box = hers.getByRole("textbox", { name: "Message general" });
    await box.waitFor();

    await flyIn(page);
    await openSettingsAt(page, "Safety");
    await page.getByRole("radio", { name: "Low" }).check();
    await hers.getByText("Confirm your email to chat").waitFor();
    expect(await box.isVisible()).toBe(false);
    await expectAccessible(page);

    await button(page, "Pause").click();
    await button(page, "Reopen now").waitFor();
    await button(page, "Close settings").click();
    await page.getByText("Joins paused.").waitFor();
    expect(() =>
      server.joinConstellation(server.addPerson({ username: "moth" }), pond.id),
    ).toThrow();
    await button(page, "Night watch").click();
    await settingsDialog(page, "Night watch").waitFor();
    await openPage(page, "Safety");
    await button(page, "Reopen now").click();
    await button(page, "Pause").waitFor();

    server.silence(suki, pond, milo, 60, "Croaks over the newts");
    await openPage(page, "Mod log");
    const lines = page.getByRole("list", { name: "Mod log" }).getByRole("listitem");
    const told = () =>
      lines.evaluateAll((all) => all.map((line) => line.querySelector("p")?.textContent));
    await lines.first().waitFor();
    expect(await told()).toEqual([
      "Suki timed out @milo for 1 hour",
      "You reopened joins",
      "You paused joins for 30 min",
      "You changed Safety: verification low",
    ]);
    await expectAccessible(page);
    await button(page, "Undo").press("Enter");
    await lines.getByText("You removed the time-out on @milo").waitFor();

    await page.getByLabel("Search the mod log").fill("croaks");
    await expect.poll(told).toEqual(["Suki timed out @milo for 1 hour"]);
    await button(page, "Export CSV").click();
    await expect
      .poll(() => system.saveDialogs())
      .toMatchObject([{ suggested: expect.stringContaining("Pond Watch mod log.csv") }]);

    for (let count = 0; count < 100; count++) server.silence(suki, pond, milo, 60);
    await page.getByLabel("Search the mod log").fill("");
    await button(page, "Show older").scrollIntoViewIfNeeded();
    const topOfLast = async () => (await lines.nth(49).boundingBox())?.y;
    const top = await topOfLast();
    await button(page, "Show older").click();
    await lines.nth(99).waitFor();
    await expectFocusOn(button(page, "Show older"));
    expect(await topOfLast()).toBe(top);
    await button(page, "Close settings").click();

    server.confirmEmail(ivy);
    await box.fill("Hello, newts");
    await box.press("Enter");
    await hers.getByRole("article").getByText("Hello, newts").waitFor();
  },
);
