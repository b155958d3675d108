/*
 * Takes one ban through its whole life: it is given, appealed against, lifted, and followed by a
 * return. One window serves both people, who sign out and in by turns, so each step relies on what
 * the server has kept from the one before. The dialog for the ban, the banned person's dashboard
 * and the moderators' list of appeals must therefore agree on reason, appeal and reply. Most steps
 * are driven by keyboard as well as pointer, with accessibility checked along the way.
 */
import { expect } from "vitest";
import {
  flyIn,
  goHome,
  nebulaRow,
  openDashboard,
  startInConstellation,
} from "./support/constellation";
import { openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, heading, menuItem, signIn, signOut } from "./support/steps";

journey("somebody is banned, asks to come back, and is let in again", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, pond, general } = await startInConstellation(stage);
  const { page } = app;
  // It stays on invitation for the whole journey, so the way back at the end has to work under
  // that setting too.
  server.changeConstellation(pond, { visibility: "invite" });
  server.addRole(pond, { name: "Keeper", permissions: ["ban", "invite"] });
  server.setRoles(pond, wren, "Keeper");
  // Kept, because the server's own record of this message is looked at after the ban.
  const spam = server.say(milo, general.chat, "Cheap newts! Cheap newts!");
  await flyIn(page);

  const members = page.getByRole("complementary", { name: "Members" });
  await members.getByRole("button", { name: "Milo" }).click();
  await button(page, "More").click();
  await menuItem(page, "Ban Milo").click();
  const dialog = page.getByRole("dialog", { name: "Ban Milo?" });
  await dialog.getByRole("button", { name: "Spam" }).click();
  await dialog.getByText("Can appeal right away").click();
  await expectAccessible(page);
  await dialog.getByRole("button", { name: "Ban", exact: true }).click();
  await dialog.waitFor({ state: "detached" });
  // Two things have to go: the dialog here and the member in the list. Only then is the server
  // asked whether his message was deleted along with him.
  await members.getByRole("button", { name: "Milo" }).waitFor({ state: "detached" });
  expect(spam.deleted).toBe(true);

  await goHome(page);
  await signOut(page);
  await signIn(page, milo);
  await openDashboard(page);
  const bans = page.getByRole("region", { name: "Your bans" });
  // The reason picked by a button in the moderator's dialog is what the banned person gets to
  // read.
  await bans.getByText("Reason: “Spam”").waitFor();
  await bans.getByRole("button", { name: "Appeal" }).press("Enter");
  await page.keyboard.type("They are free from now on.");
  await expectAccessible(page);
  await button(page, "Send appeal").press("Enter");
  await bans.getByText("Your appeal is with the moderators.").waitFor();
  // The form that had the focus is gone after sending. The focus must land on the entry of the ban
  // and not get lost, or a keyboard user would have to start from the top.
  await expectFocusOn(bans.getByRole("listitem"));

  await page.keyboard.press("Escape");
  await signOut(page);
  await signIn(page, wren);
  await flyIn(page);
  await openSettingsAt(page, "Appeals");
  const appeals = settingsDialog(page, "Appeals");
  await appeals.getByText("They are free from now on.").waitFor();
  await expectAccessible(page);
  await appeals.getByLabel("REPLY (OPTIONAL, THEY SEE IT)").fill("One newt each.");
  await appeals.getByRole("button", { name: "Unban" }).press("Enter");
  // A decided appeal leaves the waiting list, which is now empty. It can still be found under
  // "All", with the name of the one who decided and the reply.
  await appeals.getByText("No appeals waiting.").waitFor();
  await appeals.getByRole("tab", { name: "All" }).click();
  await appeals.getByText("Unbanned by Wren · “One newt each.”").waitFor();
  await page.keyboard.press("Escape");

  await button(page, "All your constellations").click();
  await heading(page, "Your constellations").waitFor();
  // Wren gave the ban but has none herself, so the region is missing from her dashboard. It is
  // counted after the heading has shown, when the dashboard is there.
  expect(await bans.count()).toBe(0);
  await page.keyboard.press("Escape");
  await signOut(page);
  await signIn(page, milo);
  await openDashboard(page);
  // Searched within the main area and by exact name, so that a longer label containing "Join"
  // can't match. Seeing a nebula afterwards shows that he is really inside again.
  await page.getByRole("main").getByRole("button", { name: "Join", exact: true }).click();
  await nebulaRow(page, "general").waitFor();
});
