import type { Page } from "playwright-core";
import { wayUp } from "./constellation";

/** From the quick switcher. Gives the small chat, which lies over the dock. */
export async function openMiniChat(page: Page, nebula: string, constellation: string) {
  await wayUp(page).waitFor();
  await page.keyboard.press("Control+K");
  await page.keyboard.type(nebula);
  const name = `# ${nebula} Nebula in ${constellation}`;
  await page.getByRole("option", { name, selected: true }).waitFor();
  await page.keyboard.press("Control+Enter");
  const mini = page.getByRole("region", { name: `#${nebula} in ${constellation}` });
  await mini.waitFor();
  return mini;
}
