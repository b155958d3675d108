// A game master sets out the pieces, and a player watches.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { journey } from "./support/journey";
import { button, chooseFile, status } from "./support/steps";
import { gatherTwo, startAtTable, token } from "./support/tabletop";
import { holdNext } from "./support/waits";

journey("a game master adds tokens, in sight and hidden", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  server.addCharacter(campaign, { name: "Bramble", owner: milo });
  const [hers, his] = await startAtTable(stage, campaign, milo);

  const expectTokens = (page: Page, counts: Record<string, number>) =>
    expect
      .poll(async () => {
        const found = Object.keys(counts).map(async (name) => [
          name,
          await token(page, name).count(),
        ]);
        return Object.fromEntries(await Promise.all(found));
      })
      .toEqual(counts);
  async function upload(file: { name: string; mimeType: string; buffer: Buffer }) {
    await chooseFile(button(hers, "Upload a token picture"), file);
  }

  await hers.getByRole("tab", { name: "Add" }).click();
  await button(hers, "Place: Bramble").click();
  await holdNext(hers, "tableNote");
  await upload({ name: "notes.txt", mimeType: "text/plain", buffer: Buffer.from("Rest here.") });
  await status(hers, "Pictures can be PNG, JPEG, WebP or GIF.").waitFor();
  const buffer = paint("crypt", { width: 70, height: 70 });
  await upload({ name: "Old lantern.png", mimeType: "image/png", buffer });
  await expectTokens(his, { Bramble: 1, "Old lantern": 1 });

  // One press after the other finds each goblin a cell of its own.
  const hidden = hers.getByLabel("Place hidden");
  await hidden.check();
  for (let count = 0; count < 3; count++) await button(hers, "Add Goblin to the map").click();
  await button(hers, "Place another: Bramble").click();
  await expectTokens(hers, { Goblin: 3, Bramble: 2 });
  await expectTokens(his, { Goblin: 0, Bramble: 2 });
  const places = [...(campaign.scene?.tokens.values() ?? [])].map(({ x, y }) => `${x} ${y}`);
  expect(new Set(places).size).toBe(6);

  await hidden.uncheck();
  await hers.getByLabel("Find a monster").fill("stone (giant)");
  await hers.getByText("There's no monster of that name.").waitFor();
  await hers.getByLabel("Find a monster").fill("stone");
  await button(hers, "Add Stone Giant to the map").click();
  await expectTokens(his, { "Stone Giant": 1, Goblin: 0 });
});
