import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { startAmongFriends } from "./support/mainScreen";
import { button, startAs } from "./support/steps";

journey("I say what I am up to, friends read it, and it goes by itself", async (stage) => {
  const { server } = stage;
  const { app, milo } = await startAmongFriends(stage);
  const { page } = app;
  const { page: milosPage } = await startAs(stage, milo, { computer: "milo's" });
  const account = page.getByRole("region", { name: "My account" });
  const atMilos = milosPage.getByRole("main").getByRole("listitem").filter({ hasText: "wren" });
  await atMilos.getByText("Online").waitFor();

  await button(page, "Change your status (now Online)").click();
  const menu = page.getByRole("dialog", { name: "Set your status" });
  await menu.getByRole("button", { name: "Do not disturb" }).click();
  await menu.waitFor({ state: "detached" });

  await button(page, "Change your status (now Do not disturb)").click();
  await menu.getByLabel("Custom status").fill("Baking until noon");
  await menu.getByRole("button", { name: "1 hour" }).click();
  await menu.getByText("(in 1 hour)").waitFor();
  await expectAccessibleDayAndNight(app);
  await menu.getByRole("button", { name: "Save" }).click();
  await menu.waitFor({ state: "detached" });
  await account.getByText("Baking until noon").waitFor();
  await atMilos.getByText("Baking until noon").waitFor();

  // Enter saves what stands there, also while the button rests.
  await button(page, "Change your status (now Do not disturb)").click();
  await menu.getByRole("button", { name: "Save", disabled: true }).waitFor();
  await menu.getByRole("textbox").press("Enter");
  await menu.waitFor({ state: "detached" });

  server.hurry();
  await account.getByText("Do not disturb").waitFor();
  await atMilos.getByText("Do not disturb").waitFor();
});

journey("a game on my other computer shows here, until I hide it from friends", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAmongFriends(stage);
  const { page } = app;
  server.goOnline(wren, { playing: "Chess" });
  await page.getByRole("button", { name: "What friends see: Playing Chess" }).click();

  const card = page.getByRole("dialog", { name: "What friends see" });
  await card.getByText("Just started · from your other computer").waitFor();
  await expectAccessibleDayAndNight(app);
  await card.getByRole("button", { name: "Don’t show this game" }).click();
  await card.waitFor({ state: "detached" });
  await page.getByText("@wren · Online").waitFor();
});
