import { readdirSync } from "node:fs";
import { join, parse } from "node:path";
import { pathToFileURL } from "node:url";
import type { Page } from "playwright-core";
import { root } from "../../../scripts/tools";
import { TSX_HELPER } from "./tsxHelper";

const GALLERY = pathToFileURL(join(root, "out", "pages", "gallery.html"));

export const SECTIONS = readdirSync(join(root, "pages", "gallery", "sections"))
  .filter((file) => file.endsWith(".tsx"))
  .map((file) => parse(file).name);

/** In a page of its own, with the size and theme of the app's: the app's window shows only the app. */
export async function openGallery(app: Page, section: string): Promise<Page> {
  const { dark, ...size } = await app.evaluate(() => ({
    width: innerWidth,
    height: innerHeight,
    dark: document.documentElement.dataset.theme === "dark",
  }));
  const page = await app.context().newPage();
  await page.addInitScript(TSX_HELPER);
  await page.setViewportSize(size);
  await page.emulateMedia({ colorScheme: dark ? "dark" : "light" });
  await page.goto(`${GALLERY}#${section}`);
  await page.getByRole("main").waitFor();
  return page;
}
