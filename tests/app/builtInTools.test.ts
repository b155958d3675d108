// What a constellation does by itself, from whoever switches it on to whoever presses its buttons.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { messageRow } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { button } from "./support/steps";

const tool = (page: Page, name: string, checked?: boolean) =>
  page.getByRole("switch", { name: `${name} on`, exact: true, checked });

const pressUnder = (page: Page, text: string, name: string) =>
  messageRow(page, text)
    .getByRole("group", { name: "Bot buttons" })
    .getByRole("button", { name })
    .click();

journey("a ticket, a greeting and a giveaway, set up in one go", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, pond } = await startInConstellation(stage);
  const { page } = app;
  server.addRole(pond, { name: "Host", permissions: ["manageConstellation"] });
  server.setRoles(pond, wren, "Host");
  await flyIn(page);
  await openSettingsAt(page, "Integrations");

  await tool(page, "Tickets").click();
  await settingsDialog(page, "Tickets").getByRole("button", { name: "Post the button" }).click();
  await tool(page, "Tickets", true).waitFor();
  await tool(page, "Welcome").click();
  const greeting = settingsDialog(page, "Welcome messages");
  await greeting.getByLabel(/^Message/).fill("Mind the reeds, {name}!");
  await greeting.getByRole("button", { name: "Save" }).click();
  await tool(page, "Welcome", true).waitFor();
  await button(page, "Start one").click();
  const giveaway = settingsDialog(page, "Start a giveaway");
  await giveaway.getByLabel("Prize").fill("One left boot");
  await expectAccessible(page);
  await giveaway.getByRole("button", { name: "Start giveaway" }).click();
  await page.getByText(/^Giveaways running: One left boot \(ends /).waitFor();
  await expectAccessible(page);
  await page.keyboard.press("Escape");

  // She runs the constellation, but not its nebulas: a ticket is hers alone.
  await nebulaRow(page, "general").click();
  await pressUnder(page, "Need help from staff?", "Open a ticket");
  await nebulaRow(page, "ticket-wren").click();
  await messageRow(page, "this is between you and the staff").waitFor();
  expect(pond.nebulas.at(-1)?.chat.seats.has(milo)).toBe(false);

  const newcomer = server.addPerson({ username: "nell", displayName: "Nell" });
  server.joinConstellation(newcomer, pond.id);
  await nebulaRow(page, "general").click();
  await messageRow(page, "Mind the reeds, Nell!").waitFor();

  await pressUnder(page, "One left boot", "Enter");
  const presses = () =>
    server.requestsTo("POST /constellations/:id/messages/:messageId/buttons/:buttonId");
  await expect.poll(() => presses().map(({ status }) => status)).toEqual([200, 200]);
  server.hurry();
  await messageRow(page, "won: One left boot").waitFor();
});
