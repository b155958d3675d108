import type { Page } from "playwright-core";
import { expect } from "vitest";
import { changeSettings } from "./support/bridge";
import { journey } from "./support/journey";
import type { RunningApp } from "./support/launch";
import { button, signIn, signInForm, signOut } from "./support/steps";

const DAY = "#FFFBF7";
const NIGHT = "#1E1916";

const asHex = (rgb: string) =>
  `#${Buffer.from(rgb.match(/\d+/g)?.map(Number) ?? []).toString("hex")}`.toUpperCase();

const fillOf = (element: Element) => getComputedStyle(element).backgroundColor;

const glowOf = async (page: Page) => asHex(await button(page, "Log in").evaluate(fillOf));

/** The paper that the page draws, and that of the window behind it. */
async function papersOf({ page, system }: RunningApp) {
  const [window] = await system.windows();
  return [asHex(await page.locator("html").evaluate(fillOf)), window?.background];
}

journey("the look follows the system until somebody chooses, and then stays", async (stage) => {
  const first = await stage.start({ dark: true });
  await signInForm(first.page).waitFor();
  expect(await papersOf(first)).toEqual([NIGHT, NIGHT]);
  await first.system.setDark(false);
  await expect.poll(() => papersOf(first)).toEqual([DAY, DAY]);

  await changeSettings(first.page, { theme: "dark", accent: "violet" });
  await expect.poll(() => papersOf(first)).toEqual([NIGHT, NIGHT]);
  await expect.poll(() => glowOf(first.page)).toBe("#B884F7");

  const second = await stage.restart(first, { dark: false });
  expect(await glowOf(second.page)).toBe("#B884F7");
  expect(await papersOf(second)).toEqual([NIGHT, NIGHT]);
  await changeSettings(second.page, { theme: "system" });
  await expect.poll(() => papersOf(second)).toEqual([DAY, DAY]);
});

journey("on Windows the window buttons take the colours of each screen", async (stage) => {
  const wren = stage.server.addPerson({ username: "wren" });
  const { page, system } = await stage.start({ platform: "win32" });
  const titleBar = async () => (await system.windows())[0]?.titleBar;
  const overTheForm = { color: DAY, symbolColor: "#24170F", height: 40 };
  expect(await titleBar()).toEqual(overTheForm);

  await signIn(page, wren);
  await expect.poll(titleBar).toEqual({ color: "#FFFFFF", symbolColor: "#4A372B", height: 40 });
  await system.setDark(true);
  await expect.poll(titleBar).toEqual({ color: NIGHT, symbolColor: "#D9C8BC", height: 40 });

  await system.setDark(false);
  await signOut(page);
  await expect.poll(titleBar).toEqual(overTheForm);
});
