// Outside servers write into a constellation, and are told of its members.
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { openSettingsAt } from "./support/constellationSettings";
import { messageRow } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";

journey(
  "a tide table writes into a nebula, and a heron that stops answering gets another chance",
  async (stage) => {
    const { server } = stage;
    const { app, wren, milo, pond } = await startInConstellation(stage);
    const { page } = app;
    server.addRole(pond, { name: "Keeper", permissions: ["manageConstellation"] });
    server.addRole(pond, { name: "Wader" });
    server.setRoles(pond, wren, "Keeper");
    await flyIn(page);
    await nebulaRow(page, "general").click();
    await openSettingsAt(page, "Integrations");
    const prove = async () => {
      await page.getByLabel("Your Nimbro password, to confirm").fill(wren.password);
      await page.keyboard.press("Enter");
    };

    await button(page, "+ Incoming").press("Enter");
    await page.getByLabel("Posts as").fill("Tide table");
    await expectAccessible(page);
    await prove();
    const shown = page.getByRole("alertdialog", { name: "Copy the webhook address now" });
    const address = (await shown.locator("code").textContent()) ?? "";
    const headers = { "Content-Type": "application/json" };
    const body = JSON.stringify({ text: "High water at four. Mind the ducks." });
    expect((await fetch(address, { method: "POST", headers, body })).status).toBe(204);
    await page.keyboard.press("Escape");
    await button(page, "I've copied it").click();
    await page.getByText("Tide table → #general").waitFor();
    await expectFocusOn(button(page, "+ Incoming"));

    await button(page, "+ Outgoing").click();
    await page.getByLabel("Name", { exact: true }).fill("Heron");
    await page.getByLabel("Your server's address (https)").fill("https://heron.example/fish");
    await prove();
    await button(page, "I've copied it").click();
    await page.getByText("nothing sent yet").waitFor();

    const heard = server.hearHook(pond, "Heron");
    server.setRoles(pond, milo, "Wader");
    expect(heard).toHaveLength(1);
    server.failHook(pond, "Heron", { times: 9 });
    await button(page, "Send a test").press("Enter");
    await page.getByText("Your server answered nothing to the test.").waitFor();
    await page.getByText("switched off after 10 failures").waitFor();
    server.hearHook(pond, "Heron");
    await button(page, "Turn on").click();
    await prove();
    await button(page, "Send a test").click();
    await page.getByText("delivered just now").waitFor();
    const log = page.getByRole("list", { name: "Activity" });
    await log.getByText("Told Heron that Milo has other roles").waitFor();
    await log.getByText("Tide table posted in #general").waitFor();
    await expectAccessible(page);

    await button(page, "Delete").last().click();
    await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
    await page.getByText("https://heron.example/fish").waitFor({ state: "detached" });
    await page.keyboard.press("Escape");
    await messageRow(page, "High water at four").waitFor();
  },
);
