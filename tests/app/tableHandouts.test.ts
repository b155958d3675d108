// A game master writes a letter, and hands it to one of two players.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { journey } from "./support/journey";
import { button, chooseFile, expectFocusOn } from "./support/steps";
import { startAtTable } from "./support/tabletop";

const openHandouts = (page: Page) => page.getByRole("tab", { name: /^Handouts/ }).click();
const row = (page: Page, title: string) =>
  page.getByRole("list", { name: "Handouts" }).getByRole("button", { name: title });

journey(
  "a letter is written, handed to one player, and changed while it is read",
  async (stage) => {
    const { server } = stage;
    const wren = server.addPerson({ username: "wren" });
    const milo = server.addPerson({ username: "milo", displayName: "Milo" });
    const suki = server.addPerson({ username: "suki", displayName: "Suki" });
    const chat = server.addChat({ members: [wren, milo, suki], name: "Lanterns" });
    const campaign = server.makeCampaign(wren, chat);
    server.writeHandout(wren, campaign, { title: "A map", shared: "all" });
    const [hers, his] = await startAtTable(stage, campaign, milo);
    await Promise.all([openHandouts(hers), openHandouts(his)]);
    await row(his, "A map").waitFor();

    await button(hers, "New handout").click();
    await expectFocusOn(hers.getByLabel("Title"));
    await hers.getByLabel("Title").fill("A letter");
    await hers.getByLabel(/^Text/).fill("Come **alone**.");
    const buffer = paint("lane", { width: 120, height: 80 });
    await chooseFile(button(hers, "Add a picture"), {
      name: "lane.png",
      mimeType: "image/png",
      buffer,
    });
    await button(hers, "Change picture").waitFor();
    await hers.getByLabel("Chosen players").first().check();
    await hers.getByLabel("Milo").check();
    await button(hers, "Save handout").click();
    await row(hers, "A letter").getByText("Some players").waitFor();

    await row(his, "A letter").click();
    const letter = his.getByRole("article");
    await letter.locator("strong").getByText("alone").waitFor();
    await expect
      .poll(() => letter.locator("img").evaluate((img) => (img as HTMLImageElement).naturalWidth))
      .toBe(120);

    // Somebody else who runs the game changes it while she writes: each keeps what they wrote.
    await row(hers, "A letter").click();
    await button(hers, "Edit").click();
    await hers.getByLabel("Title").fill("A warning");
    const id =
      server.handoutsFor(campaign, wren).find(({ title }) => title === "A letter")?.id ?? "";
    server.changeHandout(wren, campaign, id, { body: "Come with friends." });
    await letter.getByText("Come with friends.").waitFor();
    await expect.poll(() => hers.getByLabel(/^Text/).inputValue()).toBe("Come with friends.");
    await button(hers, "Save").click();
    await letter.getByRole("heading", { name: "A warning" }).waitFor();
    await expectFocusOn(button(hers, "Edit"));

    // What is taken back is gone from his list, though not from under his eyes.
    await button(hers, "Edit").click();
    await hers.getByLabel("Only game masters (for now)").check();
    await button(hers, "Save").click();
    await his.getByRole("tab", { name: "Handouts 1" }).waitFor();
    await button(his, "← Handouts").click();
    await row(his, "A map").waitFor();
    expect(await row(his, "A warning").count()).toBe(0);
    await button(hers, "Show everyone").click();
    await row(his, "A warning").waitFor();
    await button(hers, "Delete").click();
    await hers.getByRole("alertdialog", { name: 'Delete "A warning"?' }).waitFor();
    await hers.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
    await row(hers, "A map").waitFor();
    await row(his, "A warning").waitFor({ state: "detached" });
  },
);
