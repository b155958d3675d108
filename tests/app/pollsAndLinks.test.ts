// What a group decides by a poll, and what it sees of a link.
import { expect } from "vitest";
import { actOn, messageRow, openChat, write } from "./support/conversation";
import { PLUS } from "./support/friendsInChat";
import { expectAccessible, journey } from "./support/journey";
import { button, menuItem, startAs } from "./support/steps";

journey("two friends vote on supper, and look at a recipe", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", displayName: "Wren" });
  const milo = server.addPerson({ username: "milo", displayName: "Milo" });
  server.addChat({ name: "Bakers", members: [wren, milo], messages: [[milo, "Hungry?"]] });
  const [{ page: hers }, { page: his }] = await Promise.all([
    startAs(stage, wren),
    startAs(stage, milo, { computer: "milo" }),
  ]);
  await Promise.all([openChat(hers, "Bakers"), openChat(his, "Bakers")]);
  const choice = (page: typeof hers, name: string, checked: boolean) =>
    page.getByRole("radio", { name, exact: true, checked });

  await button(hers, PLUS).click();
  await menuItem(hers, "Poll").click();
  await hers.getByLabel("Question").and(hers.locator(":focus")).fill("What's for supper?");
  await hers.getByLabel("Choice 1").fill("Soup");
  await hers.getByLabel("Choice 2").fill("Bread");
  await expectAccessible(hers);
  await hers.keyboard.press("Enter");
  await hers.getByRole("dialog").waitFor({ state: "detached" });

  await choice(his, "Soup", false).dblclick();
  await choice(hers, "Soup 100%", false).waitFor();
  await choice(hers, "Bread 0%", false).focus();
  await hers.keyboard.press("Space");
  await choice(his, "Bread 50%", false).click();
  await choice(his, "Bread 100%", true).waitFor();
  await messageRow(hers, "2 votes").waitFor();
  await choice(his, "Bread 100%", true).click();
  await messageRow(his, "1 vote").waitFor();
  await button(hers, "Close poll").click();
  await messageRow(his, "Closed").waitFor();
  expect(await choice(his, "Soup 0%", false).isEnabled()).toBe(false);

  await write(hers, "Like this: https://crumbs.example/onion-loaf");
  const link = his.getByRole("link", { name: /Onion/ });
  const picture = link.locator("img[src*=previews]");
  const width = () => picture.evaluate((image: HTMLImageElement) => image.naturalWidth);
  await expect.poll(width).toBe(240);
  await expectAccessible(his);
  await actOn(hers, "Onion loaf", "More message options");
  await menuItem(hers, "Edit message").click();
  await hers.keyboard.press("Control+a");
  await hers.keyboard.type("Read this first: https://fieldnotes.example/onions-at-night");
  await hers.keyboard.press("Enter");
  await expect.poll(width).toBe(480);

  await messageRow(hers, "Onions at night").hover();
  await button(hers, "Remove preview").click();
  await link.waitFor({ state: "detached" });
  await messageRow(his, "Read this first").waitFor();
});
