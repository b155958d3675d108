/*
 * Checks colours where they are really drawn, by reading computed styles in the page and the state
 * of the desktop window around it. Page and window must agree, because the window's own background
 * and title bar are set apart from the page's styles. Most checks poll, since a change takes a
 * moment to reach both sides. Those made straight after a start or within one frame do not,
 * because there the right colour must be present from the beginning.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { changeSettings } from "./support/bridge";
import { flyIn, startInConstellation } from "./support/constellation";
import { journey } from "./support/journey";
import type { RunningApp } from "./support/launch";
import { openRegistration, pickPhoto } from "./support/registering";
import { button, signIn, signInForm, signOut } from "./support/steps";

const DAY = "#FFFBF7";
const NIGHT = "#1E1916";
/** Behind a dialog. */
const DIMMED_DAY = "#E2CCBD";

/**
 * Turns a computed colour into the notation of the constants: "rgb(255, 251, 247)" gives the bytes
 * 255, 251, 247 and so "#FFFBF7". It fits opaque colours; the digits of an alpha value would be
 * added as further bytes.
 */
const asHex = (rgb: string) =>
  `#${Buffer.from(rgb.match(/\d+/g)?.map(Number) ?? []).toString("hex")}`.toUpperCase();

const fillOf = (element: Element) => getComputedStyle(element).backgroundColor;

/**
 * The accent is read from the fill of the login button, so this works only while the sign-in form
 * is shown.
 */
const glowOf = async (page: Page) => asHex(await button(page, "Log in").evaluate(fillOf));

/** The paper that the page draws, and that of the window behind it. */
async function papersOf({ page, system }: RunningApp) {
  const [window] = await system.windows();
  return [asHex(await page.locator("html").evaluate(fillOf)), window?.background];
}

journey("the look follows the system until somebody chooses, and then stays", async (stage) => {
  const first = await stage.start({ dark: true });
  await signInForm(first.page).waitFor();
  // Not polled: a dark system must give a dark page and a dark window from the start, without a
  // light moment first.
  expect(await papersOf(first)).toEqual([NIGHT, NIGHT]);
  await first.system.setDark(false);
  await expect.poll(() => papersOf(first)).toEqual([DAY, DAY]);

  // The system is light at this point, so a dark result can come only from the choice.
  await changeSettings(first.page, { theme: "dark", accent: "violet" });
  await expect.poll(() => papersOf(first)).toEqual([NIGHT, NIGHT]);
  await expect.poll(() => glowOf(first.page)).toBe("#B884F7");

  const second = await stage.restart(first, { dark: false });
  // The second start happens under a light system too. The saved accent and theme must be there as
  // soon as the app is, so neither check waits.
  expect(await glowOf(second.page)).toBe("#B884F7");
  expect(await papersOf(second)).toEqual([NIGHT, NIGHT]);
  // Giving the choice back to the system takes effect at once, without another start.
  await changeSettings(second.page, { theme: "system" });
  await expect.poll(() => papersOf(second)).toEqual([DAY, DAY]);
});

journey("on Windows the window buttons take the colour of what lies under them", async (stage) => {
  const wren = stage.server.addPerson({ username: "wren" });
  const { page, system } = await stage.start({ platform: "win32" });
  const titleBar = async () => (await system.windows())[0]?.titleBar;
  // The constants are in capitals while the title bar reports its colour in small letters, so the
  // colour is lowered before comparing. The symbol colour is compared as given.
  const expectBand = (color: string, symbolColor: string) =>
    expect.poll(titleBar).toEqual({ color: color.toLowerCase(), symbolColor, height: 40 });
  await expectBand(DAY, "#4A372B");

  await signIn(page, wren);
  await expectBand(DAY, "#4A372B");
  await system.setDark(true);
  await expectBand(NIGHT, "#E8DCD2");

  await system.setDark(false);
  await signOut(page);
  await expectBand(DAY, "#4A372B");

  await openRegistration(page);
  // Picking a photo opens a dialog that dims the page, and the band must take the dimmed colour
  // with it. Escape has to bring the plain one back.
  await pickPhoto(page, await page.screenshot());
  await expectBand(DIMMED_DAY, "#4A372B");
  await page.keyboard.press("Escape");
  await expectBand(DAY, "#4A372B");
});

journey("by day, the night of the constellations goes with all its colours", async (stage) => {
  const { page } = (await startInConstellation(stage)).app;
  const tabs = page.getByRole("navigation", { name: "Main" });
  // A handle keeps hold of the element itself, so it can be read during the flight and handed to
  // the check inside the page further down.
  const tab = await tabs.getByRole("button", { name: "Groups" }).evaluateHandle((tab) => tab);
  const colorNow = () => tab.evaluate((tab) => getComputedStyle(tab).color);
  const byDay = await colorNow();
  await flyIn(page);
  expect(await colorNow()).not.toBe(byDay);

  // In the first frame of the way home, however slow that is.
  const back = button(page, "Back to Nimbro home: Chats, Friends and Groups");
  // Click and reading share one call inside the page, with a single animation frame between them.
  // A colour that faded back slowly would still be the night's here.
  const atFirst = await back.evaluate(async (back: HTMLElement, tab) => {
    back.click();
    await new Promise(requestAnimationFrame);
    return getComputedStyle(tab).color;
  }, tab);
  expect(atFirst).toBe(byDay);
});

journey("a scrollbar shows only while its list scrolls", async ({ start }) => {
  const { page } = await start({ size: { width: 1000, height: 700 } });
  await button(page, "Create an account").click();
  await page.getByLabel("Email").hover();
  // Asked from inside the page, where a busy machine can't let the moment pass.
  const shown = await page.evaluateHandle(() => ({
    thumb: new Promise<string>((resolve) => {
      // The promise sits in an object because evaluateHandle would wait for a bare one, and the
      // wheel that settles it turns only afterwards. The `true` asks for the capture phase: the
      // scroll event of an element doesn't bubble up to the document.
      document.addEventListener(
        "scroll",
        ({ target }) =>
          resolve(getComputedStyle(target as Element, "::-webkit-scrollbar-thumb").backgroundColor),
        true,
      );
    }),
  }));
  await page.mouse.wheel(0, 200);
  expect(await shown.evaluate(({ thumb }) => thumb)).toMatch(/0\.45\)$/);
  // The other half of the claim: the mark goes away again once the scrolling is over.
  await page.locator(".is-scrolling").waitFor({ state: "detached" });
});
