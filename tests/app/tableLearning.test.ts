// A newcomer learns the table: by its tour, and with goblins of whom nobody else ever hears.
import { expect } from "vitest";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, startAs, status } from "./support/steps";
import { forgetTables, gatherTwo, joinTable, map, placeOf, token } from "./support/tabletop";

journey("a newcomer practises before the first game, and is led over the table", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const wolf = { name: "Wolf", x: 210, y: 490, controlledBy: [milo.id] };
  const campaign = server.makeCampaign(wren, chat, { tokens: [wolf] });
  const { page } = await startAs(stage, milo);
  const dialog = (name: string) => page.getByRole("dialog", { name, exact: true });
  const moves = () => server.requestsTo("PATCH /campfire/tokens/:id");

  await forgetTables(page);
  await joinTable(stage, page, milo, campaign);
  await dialog("Campfire tour, step 1 of 7").waitFor();
  await expectFocusOn(button(page, "Next"));
  await expectAccessible(page);
  await button(page, "Practice first").click();
  await map(page, "Practice room").waitFor();
  await expectAccessible(page);

  await button(page, "Next").click();
  const lyra = await token(page, "Lyra").boundingBox();
  if (!lyra) throw new Error("Lyra is out of sight");
  const [x, y] = [lyra.x + lyra.width / 2, lyra.y + lyra.height / 3];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 2 * lyra.width, y, { steps: 4 });
  await page.mouse.up();
  await status(page, "Nice. On to the next step.").waitFor();
  expect(await placeOf(page, "Lyra")).not.toBe("translate(140px, 280px)");
  await button(page, "Next").click();
  await token(page, "Goblin").first().dblclick();
  await button(page, "Next").click();
  await page.evaluate(() => {
    Math.random = () => 0.99;
  });
  await button(page, "Attack with the longbow (+5)").click();
  await page.getByText("−19 Critical!").waitFor({ state: "attached" });
  await page.getByRole("button", { name: "Goblin, 0 of 7 hit points" }).waitFor();
  // These are for the table below, which rests.
  for (const key of ["Control+z", "h", "t"]) await page.keyboard.press(key);

  // Over the help and back, all is as it was at first.
  await dialog("Practice table").getByText("How Campfire works").click();
  await expectAccessible(page);
  await page.keyboard.press("Escape");
  await page.getByText("Step 1 of 7").waitFor();
  await expect.poll(() => placeOf(page, "Lyra")).toBe("translate(140px, 280px)");
  await page.keyboard.press("Escape");
  await dialog("Practice table").waitFor({ state: "detached" });
  await token(page, "Wolf").waitFor();
  expect([await status(page, "Nothing to undo.").count(), moves()]).toEqual([0, []]);

  await button(page, "Leave table").click();
  await joinTable(stage, page, milo, campaign);
  await token(page, "Wolf").click();
  expect(await page.getByRole("dialog").count()).toBe(0);
  await button(page, "How Campfire works").click();
  await button(page, "Take the tour again").click();
  for (let step = 1; step < 4; step++) await page.keyboard.press("ArrowRight");
  await dialog("Campfire tour, step 4 of 7").waitFor();
});
