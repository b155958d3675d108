import { expect } from "vitest";
import { expectAccessible, expectAccessibleDayAndNight, journey } from "./support/journey";
import { openSettings } from "./support/settings";
import { alert, button, startAsWren, status } from "./support/steps";

journey("an app is disconnected, and a game server linked and unlinked", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const { page } = app;
  server.connectApp(wren, { name: "Moss Maps", website: "https://moss.example" });
  server.connectApp(wren, { name: "Firefly Forum", firstParty: true, scopes: ["email"] });
  const question = page.getByRole("alertdialog");

  const settings = await openSettings(page, "Connected apps");
  const apps = settings.getByRole("listitem");
  await apps.getByText("Moss Maps").waitFor();
  await expectAccessibleDayAndNight(app);
  await apps.filter({ hasText: "Moss Maps" }).getByRole("button", { name: "Disconnect" }).click();
  await question.getByRole("button", { name: "Disconnect" }).click();
  await apps.getByText("Moss Maps").waitFor({ state: "detached" });
  expect(await apps.count()).toBe(1);

  const milo = server.addPerson({ username: "milo" });
  const constellation = server.createConstellation(milo, { name: "Harbour Crew" });
  const player = { game: "fivem", serverName: "Harbour Nights", playerName: "Old Wren" };
  const typeCode = async () => {
    const code = server.showGameCode({ ...player, constellation });
    await button(page, "Enter a code").click();
    await page.getByLabel("Code", { exact: true }).pressSequentially(code.replace(/.../, "$& "));
    await page.keyboard.press("Enter");
  };
  await button(page, "Linked game servers").click();
  await typeCode();
  await alert(page, "Join Harbour Crew on Nimbro first, then type the code again.").waitFor();
  expect(await button(page, "Link").isDisabled()).toBe(true);
  await expectAccessible(page);
  await button(page, "Cancel").click();

  server.addMember(constellation, wren, "Deckhand");
  await typeCode();
  await button(page, "Link").click();
  await status(
    page,
    "Linked to Harbour Nights. Go back to the game: you'll join in a moment.",
  ).waitFor();
  await settings.getByText("Playing as Old Wren · role Deckhand").waitFor();
  await expectAccessible(page);
  await button(page, "Unlink").click();
  await question.getByRole("button", { name: "Unlink" }).click();
  await settings.getByText(/^No game servers yet\./).waitFor();
});
