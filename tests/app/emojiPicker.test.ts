import { readFileSync } from "node:fs";
import { join } from "node:path";
import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { findPictures } from "../../scripts/emojiPictures";
import { root } from "../../scripts/tools";
import { emojiSearch, inPicker, openPicker, PICTURED, picker } from "./support/emojiPicker";
import { openGallery } from "./support/gallery";
import { expectAccessible, journey } from "./support/journey";

/** What the pictures stand for; only those that have really loaded. */
const pictures = (place: Locator) =>
  place
    .locator("img")
    .evaluateAll((all: HTMLImageElement[]) =>
      all.flatMap((each) => (each.naturalWidth > 0 ? each.alt : [])),
    );

/** Whether what is painted over an item looks like the picture in the file of that name. */
const shows = (item: Locator, name: string) =>
  item.evaluate(
    async (element, markup) => {
      const sheet = element.parentElement?.querySelector("canvas");
      const context = new OffscreenCanvas(28, 28).getContext("2d");
      if (!sheet || !context) return false;
      const [cell, all] = [element.getBoundingClientRect(), sheet.getBoundingClientRect()];
      const picture = new Image();
      picture.src = `data:image/svg+xml,${encodeURIComponent(markup)}`;
      await picture.decode();

      context.drawImage(picture, 0, 0, 28, 28);
      const wanted = context.getImageData(0, 0, 28, 28).data;
      context.reset();
      const inset = (cell.width - 28) / 2;
      context.drawImage(
        sheet,
        -Math.round(cell.x - all.x + inset),
        -Math.round(cell.y - all.y + inset),
      );
      const { data } = context.getImageData(0, 0, 28, 28);
      // Edges are smoothed a little differently.
      const unlike = data.filter((value, at) => Math.abs(value - (wanted[at] ?? 0)) > 24);
      return unlike.length < data.length / 20;
    },
    readFileSync(join(findPictures(root), `${name}.svg`), "utf8"),
  );

/** Neither scrolled away nor under a heading. */
const isInSight = (item: Locator) =>
  item.evaluate((element) => {
    const { left, width, top, bottom } = element.getBoundingClientRect();
    const seenAt = (y: number) => document.elementFromPoint(left + width / 2, y);
    return [top + 2, bottom - 2].every((y) => element.contains(seenAt(y)));
  });

/** Runs in the page: types, and tells at once how far each painted canvas is pulled out of shape. */
function stretchAfterTyping(text: string) {
  document.execCommand("insertText", false, text);
  const sheets = document.querySelectorAll<HTMLCanvasElement>("canvas[data-painted]");
  return Promise.all(
    Array.from(sheets, async (sheet) => {
      const shape = sheet.offsetWidth / sheet.offsetHeight;
      const { width, height } = await createImageBitmap(sheet);
      return Number((shape / (width / height)).toFixed(1));
    }),
  );
}

journey("emoji are picked by search, keys and mouse, and are remembered", async ({ start }) => {
  const page = await openGallery((await start()).page, "emoji");
  const focus = page.locator(":focus");
  const focused = () => focus.getAttribute("aria-label");
  const currentTab = () => picker(page).locator("[aria-current=true]").getAttribute("aria-label");
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };

  await openPicker(page);
  await page.keyboard.type("wa");
  await page.locator(PICTURED).waitFor();
  // Many rows of matches become one.
  expect(new Set(await page.evaluate(stretchAfterTyping, "ving"))).toEqual(new Set([1]));
  await inPicker(page, "Skin tone: Default skin tone").click();
  await expectAccessible(page);
  await press("Escape");
  expect(await focused()).toBe("Skin tone: Default skin tone");
  await press("Enter", "ArrowRight", "ArrowRight", "Enter", "Shift+Enter");

  // A tab ends the search.
  await inPicker(page, "Food & drink").click();
  expect([await emojiSearch(page).inputValue(), await currentTab()]).toEqual(["", "Food & drink"]);
  await expect.poll(() => isInSight(inPicker(page, "grapes"))).toBe(true);
  await expect.poll(() => shows(inPicker(page, "grapes"), "1f347")).toBe(true);
  await inPicker(page, "grapes").click({ modifiers: ["Shift"] });

  await press("End");
  expect([await focused(), await isInSight(focus)]).toEqual(["flag: Wales", true]);
  await expect.poll(currentTab).toBe("Flags");
  // Rows that are far away let go of their pictures.
  await expect.poll(() => shows(inPicker(page, "grapes"), "1f347")).toBe(false);
  await press(...Array(12).fill("ArrowUp"));
  expect(await isInSight(focus)).toBe(true);
  await press("Home", "ArrowUp");
  expect(await focused()).toBe("Find an emoji");
  await press("ArrowDown", "Space");
  await picker(page).waitFor({ state: "detached" });
  await expect.poll(() => pictures(page.getByLabel("Picked"))).toEqual(["👋🏼", "🍇", ":dusk:"]);

  await page.mouse.move(0, 0);
  await page.reload();
  // Reaching for the button is enough to read the first two packs, and those of the two recent ones.
  const asked: string[] = [];
  page.on("request", (request) => asked.push(request.url()));
  await page.getByText("Add emoji", { exact: true }).hover();
  await expect.poll(() => asked.filter((url) => url.includes("/pack-"))).toHaveLength(4);
  await openPicker(page);
  const recent = picker(page).locator("section").first().locator("button");
  await expect.poll(() => shows(recent.first(), "1f347")).toBe(true);
  await expect.poll(() => shows(recent.last(), "1f44b-1f3fc")).toBe(true);
  expect([await recent.count(), await shows(recent.last(), "1f44b")]).toEqual([2, false]);
  await press("Escape");
  await picker(page).waitFor({ state: "detached" });
  expect(await focus.textContent()).toBe("Add emoji");
});
