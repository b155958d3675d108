// The nebulas that the main window shows among my chats.
import { expect } from "vitest";
import { startInConstellation } from "./support/constellation";
import { messageBox, messageRow, messageRows, write } from "./support/conversation";
import { journey } from "./support/journey";
import { button, heading } from "./support/steps";

journey("I answer a mention at home, and fly up to its nebula and back", async (stage) => {
  const { server } = stage;
  const { app, suki, wren, pond, general } = await startInConstellation(stage);
  const { page } = app;
  const row = button(page, "#general in Pond Watch");
  const openRow = row.and(page.locator("[aria-current=page]"));
  /** The frame below a screen keeps its own. */
  const topBox = messageBox(page).last();
  const expectDraft = (text: string) =>
    expect.poll(() => topBox.inputValue(), { message: "what I was typing" }).toBe(text);

  server.say(suki, general.chat, "The newts are awake, @wren");
  await button(page, "Constellations, new activity").waitFor();
  await button(page, "#general in Pond Watch, mentions you").click();
  await messageRow(page, "The newts are awake").waitFor();
  await write(page, "On my way");
  await messageRow(page, "On my way").waitFor();
  await button(page, "Constellations, new activity").waitFor({ state: "detached" });
  await openRow.waitFor();

  await button(page, "More").click();
  await page.getByRole("menuitem", { name: "Clear for you" }).click();
  await button(page, "Clear").click();
  await expect.poll(() => messageRows(page).count()).toBe(0);
  server.say(suki, general.chat, "Where are you?");
  await messageRow(page, "Where are you?").waitFor();

  await topBox.fill("Almost th");
  await button(page, "Open in Constellations").click();
  await page.getByRole("navigation", { name: "Pond Watch nebulas" }).waitFor();
  await expectDraft("Almost th");
  await topBox.fill("Almost there");
  await button(page, "Back to Nimbro home: Chats, Friends and Groups").click();
  await openRow.waitFor();
  await expectDraft("Almost there");

  server.dropMember(pond, wren, "kicked");
  await heading(page, "Friends").waitFor();
  await row.waitFor({ state: "detached" });
});
