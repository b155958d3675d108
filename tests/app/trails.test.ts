// Trails, and the search through a whole constellation that leads into them.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { actOn, messageBox } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, menuItem } from "./support/steps";

const trail = (page: Page, title: string) =>
  page.getByRole("complementary", { name: `Trail: ${title}`, exact: true });
const search = (page: Page) => page.getByRole("complementary", { name: "Search Pond Watch" });
const reply = (page: Page) => page.getByPlaceholder("Reply in trail");

journey("I follow a thought out of a nebula, and find my way back to it", async (stage) => {
  const { server } = stage;
  const { app, milo, suki, general, sightings } = await startInConstellation(stage);
  const { page } = app;
  server.say(milo, general.chat, "Whose egg is this?");
  await flyIn(page);
  await nebulaRow(page, "general").click();

  // The words wait in their own box while I look elsewhere.
  await actOn(page, "Whose egg", "Start a trail");
  const opened = trail(page, "Whose egg is this?");
  await opened.getByText("No replies yet").waitFor();
  await expectFocusOn(reply(page));
  await page.keyboard.type("It is a stone");
  await nebulaRow(page, "sightings").click();
  await opened.waitFor({ state: "detached" });
  await button(page, "Whose egg is this?").click();
  await expect.poll(() => reply(page).inputValue()).toBe("It is a stone");
  await page.keyboard.press("Enter");
  await opened.getByText("in #general · 1 reply · started by you").waitFor();
  expect(await page.getByRole("article").filter({ hasText: "It is a stone" }).count()).toBe(1);
  await expectAccessible(page);

  // Escape ends what was begun in the trail, and only then the trail.
  await opened.getByRole("article").hover();
  await opened.getByRole("button", { name: "Reply", exact: true }).click();
  await button(page, "Cancel reply").waitFor();
  await page.keyboard.press("Escape");
  await button(page, "Cancel reply").waitFor({ state: "detached" });
  await opened.waitFor();
  await button(page, "Trail options").click();
  await menuItem(page, "Rename trail").click();
  await page.getByLabel("Trail name").fill("The egg");
  await page.keyboard.press("Enter");
  const renamed = trail(page, "The egg");
  await renamed.waitFor();
  await expectFocusOn(button(page, "Trail options"));
  await page.keyboard.press("Escape");
  await renamed.waitFor({ state: "detached" });

  // What others answer is news, until I look.
  const [kept] = general.chat.threads.values();
  if (!kept) throw new Error("The trail is not there.");
  server.answerIn(suki, kept, "Stones do not hatch");
  const chip = page.getByRole("listitem").getByRole("button", { name: /^The egg/ });
  await chip.getByLabel("1 new").waitFor();

  // From the search, the way leads into the trail, and back to what was found.
  server.say(milo, sightings.chat, "Nothing hatched today");
  await nebulaRow(page, "sightings").click();
  await button(page, "Search the whole constellation").click();
  await page.keyboard.type("hatch");
  await search(page).getByText("2 messages in 2 nebulas · newest first").waitFor();
  await expectAccessible(page);
  const found = search(page).getByRole("listitem").filter({ hasText: "Stones do not" });
  await found.getByRole("button", { name: "Jump" }).click();
  await renamed.locator("[data-highlighted]").getByText("Stones do not hatch").waitFor();
  await chip.getByLabel("1 new").waitFor({ state: "detached" });
  await button(page, "Close trail").click();
  await found.waitFor();
  await page.keyboard.press("Escape");
  await search(page).waitFor({ state: "detached" });

  // The inbox does not tell that it was said in a trail.
  await nebulaRow(page, "sightings").click();
  server.answerIn(milo, kept, "@wren it moved");
  await button(page, "Inbox, 1 new").click();
  await button(page, "Jump to message").click();
  await renamed.locator("[data-highlighted]").getByText("it moved").waitFor();

  // Somebody else takes it away, but not what I write there.
  await reply(page).fill("Did it?");
  server.deleteThread(suki, kept);
  await renamed.waitFor({ state: "detached" });
  await chip.waitFor({ state: "detached" });
  await expect.poll(() => messageBox(page).inputValue()).toBe("Did it?");
});

journey(
  "what was said in a trail is found from the dock's inbox and among the pins",
  async (stage) => {
    const { server } = stage;
    const { app, milo, wren, suki, pond, general } = await startInConstellation(stage);
    const { page } = app;
    server.addRole(pond, { name: "Keeper", permissions: ["deleteMessages"] });
    server.addMember(pond, wren, "Keeper");
    const egg = server.say(milo, general.chat, "Whose egg is this?");
    server.answerIn(milo, server.startTrail(suki, pond, general, egg), "@wren it moved");
    const opened = trail(page, "Whose egg is this?");
    const found = opened.locator("[data-highlighted]").getByText("it moved");

    await page.getByTitle("Your constellations and pinned nebulas").hover();
    await button(page, "Inbox, 1 new").click();
    await button(page, "Jump to message").click();
    await found.waitFor();

    await opened.getByRole("article").hover();
    await opened.getByRole("button", { name: "More message options" }).click();
    await menuItem(page, "Pin message").click();
    await button(page, "Close trail").click();
    await page.getByRole("button", { name: /pinned/i }).click();
    await button(page, "Jump").click();
    await found.waitFor();
  },
);
