import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { findPictures } from "../../scripts/emojiPictures";
import { root } from "../../scripts/tools";
import { emojiSearch, inPicker, openPicker, picker } from "./support/emojiPicker";
import { openGallery } from "./support/gallery";
import { expectAccessible, journey } from "./support/journey";

/** What the pictures stand for; only those that have really loaded. */
const pictures = (place: Locator) =>
  place.locator("img, [data-emoji]:has(path)").evaluateAll((all: HTMLElement[]) =>
    all.flatMap((each) => {
      if (!(each instanceof HTMLImageElement)) return each.dataset.emoji;
      return each.naturalWidth > 0 ? each.alt : [];
    }),
  );

/** Neither scrolled away nor under a heading. */
const isInSight = (item: Locator) =>
  item.evaluate((element) => {
    const { left, width, top, bottom } = element.getBoundingClientRect();
    const seenAt = (y: number) => document.elementFromPoint(left + width / 2, y);
    return [top + 2, bottom - 2].every((y) => element.contains(seenAt(y)));
  });

journey("emoji are picked by search, keys and mouse, and are remembered", async ({ start }) => {
  const page = await openGallery((await start()).page, "emoji");
  const focus = page.locator(":focus");
  const focused = () => focus.getAttribute("aria-label");
  const currentTab = () => picker(page).locator("[aria-current=true]").getAttribute("aria-label");
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };

  await openPicker(page);
  await page.keyboard.type("waving");
  await inPicker(page, "Skin tone: Default skin tone").click();
  await expectAccessible(page);
  await press("Escape");
  expect(await focused()).toBe("Skin tone: Default skin tone");
  await press("Enter", "ArrowRight", "ArrowRight", "Enter", "Shift+Enter");

  // A tab ends the search.
  await inPicker(page, "Food & drink").click();
  expect([await emojiSearch(page).inputValue(), await currentTab()]).toEqual(["", "Food & drink"]);
  await expect.poll(() => isInSight(inPicker(page, "grapes"))).toBe(true);
  const outline = await inPicker(page, "grapes").locator("path").first().getAttribute("d");
  expect(readFileSync(join(findPictures(root), "1f347.svg"), "utf8")).toContain(`d="${outline}"`);
  await inPicker(page, "grapes").click({ modifiers: ["Shift"] });

  await press("End");
  expect([await focused(), await isInSight(focus)]).toEqual(["flag: Wales", true]);
  await expect.poll(currentTab).toBe("Flags");
  // Rows that are far away let go of their pictures.
  await expect.poll(() => pictures(inPicker(page, "grapes"))).toEqual([]);
  await press(...Array(12).fill("ArrowUp"));
  expect(await isInSight(focus)).toBe(true);
  await press("Home", "ArrowUp");
  expect(await focused()).toBe("Find an emoji");
  await press("ArrowDown", "Space");
  await picker(page).waitFor({ state: "detached" });
  await expect.poll(() => pictures(page.getByLabel("Picked"))).toEqual(["👋🏼", "🍇", ":dusk:"]);

  await page.reload();
  await openPicker(page);
  const recent = picker(page).locator("section").first();
  await expect.poll(() => pictures(recent)).toEqual(["🍇", "👋🏼"]);
  await press("Escape");
  await picker(page).waitFor({ state: "detached" });
  expect(await focus.textContent()).toBe("Add emoji");
});
