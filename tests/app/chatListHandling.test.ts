// What only a real browser shows of the chat list: dragging, its keys, and scrolling.
import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { openGallery } from "./support/gallery";
import { journey } from "./support/journey";
import { chatRow, chatRows } from "./support/mainScreen";
import { button, startAs } from "./support/steps";

journey("pins are dragged into order, and a long list is in reach", async ({ start }) => {
  const page = await openGallery((await start()).page, "chatList");
  const pins = page.getByRole("list", { name: "Pinned chats" }).getByRole("listitem");
  const rows = page.getByRole("list", { name: "Chats", exact: true }).getByRole("listitem");

  await pins.first().dragTo(pins.last(), { targetPosition: { x: 100, y: 50 } });
  await pins.last().getByText("Theo Lindqvist").waitFor();

  await button(page, "500 more chats").click();
  await rows.first().getByRole("button").first().focus();
  for (let step = 0; step < 40; step++) await page.keyboard.press("ArrowDown");
  const focused = rows.filter({ has: page.locator(":focus") });
  expect(await focused.getAttribute("aria-posinset")).toBe("41");

  await page.keyboard.press("ContextMenu");
  await page.getByRole("menu", { name: "Group 32 chat options" }).waitFor();
  await page.keyboard.press("Escape");

  await page.evaluate(() => scrollTo(0, document.body.scrollHeight));
  await rows.getByText("Group 500").waitFor();
  expect(await focused.getAttribute("aria-posinset")).toBe("41");
  expect(await rows.count()).toBeLessThan(50);

  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await focused.getByText("Group 33").waitFor();

  await page.keyboard.press("End");
  await focused.getByText("Group 500").waitFor();
  await button(page, "A message in the last chat").dispatchEvent("click");
  await rows.first().getByText("Group 500").waitFor();
  expect(await focused.getAttribute("aria-posinset")).toBe("1");

  // Past its cross, Tab leaves the list.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Tab");
  expect(await focused.count()).toBe(0);

  // Closed by a press, it hands its focus to no other row, which would hide that one's badges.
  await rows.first().hover();
  await rows.first().getByTitle("Close chat").click();
  await rows.getByText("Group 500").waitFor({ state: "detached" });
  expect(await focused.count()).toBe(0);
});

const topOf = async (row: Locator) => (await row.boundingBox())?.y;

/** Whether nothing hides its upper edge, as the head of the sidebar would. */
const isInSight = (row: Locator) =>
  row.evaluate((element) => {
    const { x, y } = element.getBoundingClientRect();
    return element.contains(document.elementFromPoint(x + 20, y + 1));
  });

journey("whoever has scrolled down the sidebar keeps their place", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const friends = server.addFriends(wren, 3);
  server.addChats(wren, friends, 60);
  const { page } = await startAs(stage, wren);
  const row = chatRow(page, "Group 30");
  await chatRows(page).first().hover();
  await page.mouse.wheel(0, 1500);
  await row.waitFor();
  const before = await topOf(row);

  for (const friend of friends) server.startHang(friend);
  await page
    .getByRole("button", { name: /Free to hang · / })
    .nth(2)
    .waitFor();
  await expect.poll(() => topOf(row)).toBe(before);

  const search = page.getByRole("combobox", { name: "Find a friend or chat" });
  const lit = page.getByRole("option", { selected: true });
  await search.fill("Group");
  await expect.poll(() => isInSight(lit)).toBe(true);
  await search.press("ArrowUp");
  await lit.and(page.getByRole("option").last()).waitFor();
  await expect.poll(() => isInSight(lit)).toBe(true);
  await search.press("ArrowDown");
  await expect.poll(() => isInSight(lit)).toBe(true);
  await page.mouse.wheel(0, 1500);
  await expect.poll(() => isInSight(lit)).toBe(false);
  await search.pressSequentially(" 1");
  await expect.poll(() => isInSight(lit)).toBe(true);

  await search.press("Escape");
  await expect.poll(() => topOf(row)).toBe(before);

  const [friend = wren] = friends;
  server.joinCall(wren, server.startCall(friend, server.directChat(wren, friend)));
  const strip = page.getByRole("region", { name: "Call on another device" });
  await strip.waitFor();
  await strip.evaluate(async (element) => {
    const unfolding = element.closest("[data-open]")?.getAnimations() ?? [];
    await Promise.all(unfolding.map(({ finished }) => finished));
  });
  expect(await topOf(row)).toBe(before);
  await row.getByRole("button").first().focus();
  for (let step = 0; step < 12; step++) await page.keyboard.press("ArrowUp");
  const focused = chatRows(page).filter({ has: page.locator(":focus") });
  await focused.getByText("Group 42", { exact: true }).waitFor();
  expect(await isInSight(focused), "the call stands above it").toBe(true);
});
