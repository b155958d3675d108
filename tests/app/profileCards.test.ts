import type { Page } from "playwright-core";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { button, menuItem, openGear, startAsWren } from "./support/steps";

const card = (page: Page, name: string) =>
  page.getByRole("dialog", { name: `${name} profile`, exact: true });

journey("I look at a friend's card and at one we both know, and then at my own", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const { page } = app;
  const milo = server.addPerson({ username: "milo", displayName: "Milo Okafor" });
  const suki = server.addPerson({ username: "suki", displayName: "Suki Marsh" });
  server.befriend(milo, suki);
  server.befriend(wren, milo, suki);
  server.goOnline(milo, { playing: "Moss & Lanterns" });
  server.updateProfile(wren, { bio: "Night walks." });

  await button(page, "Message Milo Okafor").click();
  const chat = page.getByRole("main");
  await chat.getByRole("button", { name: "View Milo Okafor's profile" }).first().click();
  const milos = card(page, "Milo Okafor");
  await milos.getByText("Playing Moss & Lanterns").waitFor();
  await expectAccessibleDayAndNight(app);

  await milos.getByRole("tab", { name: "Mutual friends · 1" }).click();
  await milos.getByRole("button", { name: "Profile: Suki Marsh" }).click();
  await milos.waitFor({ state: "detached" });
  await card(page, "Suki Marsh").getByRole("button", { name: "Give them a nickname" }).click();
  await page.getByLabel("Nickname").fill("Bat counter");
  await page.keyboard.press("Enter");
  const sukis = card(page, "Bat counter");
  await sukis.getByText("@suki · their name is Suki Marsh").waitFor();
  await sukis.getByRole("button", { name: "Message" }).click();
  await chat.getByRole("heading", { name: "Bat counter" }).first().waitFor();

  await openGear(page);
  await menuItem(page, "View my profile").click();
  const mine = card(page, wren.displayName);
  await mine.getByText("Online", { exact: true }).waitFor();
  await mine.getByLabel("Anyone else").check();
  await mine.getByText("Online", { exact: true }).waitFor({ state: "detached" });
  await mine.getByText("Night walks.").waitFor();
  await mine.getByLabel("A friend").check();
  await mine.getByRole("button", { name: "My games" }).click();
  await page.getByRole("dialog", { name: "My games" }).waitFor();
  await expectAccessibleDayAndNight(app);
  await page.keyboard.press("Escape");
  await mine.waitFor({ state: "detached" });
});
