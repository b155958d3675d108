// What only a real browser shows of the chat list: dragging, its keys, and scrolling.
import { expect } from "vitest";
import { openGallery } from "./support/gallery";
import { journey } from "./support/journey";
import { button } from "./support/steps";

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
