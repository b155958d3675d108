/*
 * Opens the gallery's sections and checks how their pieces look, take the focus and move. The
 * first journey visits every section in both themes, while the other two stay with the layers: one
 * follows the focus through menus and stacked dialogs, the other records the animations that play.
 * The recording lives in the page, and each reading empties it, so an expectation covers just what
 * happened since the one before.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { openGallery, SECTIONS } from "./support/gallery";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";

const item = (page: Page, name: string) => page.getByRole("menuitem", { name });

/** Gives a way to read the animations of each menu and dialog that comes or goes from now on. */
async function watchMotion(page: Page): Promise<() => Promise<string[]>> {
  // A handle keeps the array in the page, where the observer goes on filling it after this call
  // has returned.
  const played = await page.evaluateHandle(() => {
    const played: string[] = [];
    // Without subtree, only nodes put directly into the body are noticed, which is where menus and
    // dialogs have to be for this to work.
    new MutationObserver((batch) => {
      for (const node of batch.flatMap(({ addedNodes }) => [...addedNodes])) {
        const animations = (node as Element).getAnimations({ subtree: true });
        const names = animations.flatMap((each) =>
          each instanceof CSSAnimation ? each.animationName : [],
        );
        // Sorted, so that the order in which the browser lists the animations of one layer does
        // not matter.
        played.push(names.sort().join(" "));
      }
    }).observe(document.body, { childList: true });
    return played;
  });
  return async () => {
    // Reading before the last layer has left could miss or split its entry.
    await page.locator(".nim-leaving").waitFor({ state: "detached" });
    // splice(0) returns all entries and leaves the array empty for the next reading.
    return played.evaluate((all) => all.splice(0));
  };
}

journey(
  "every piece of the foundation can be read by day and by night",
  async ({ start }) => {
    const app = (await start()).page;
    for (const section of SECTIONS) {
      const page = await openGallery(app, section);
      await expectAccessible(page);
      await page.getByRole("checkbox", { name: "Dark", exact: true }).check();
      await page.getByRole("radio", { name: "violet" }).check();
      // Both attributes have to be in place first, or the colors of the old theme would be judged.
      await page.locator("html[data-theme=dark][data-accent=violet]").waitFor();
      await expectAccessible(page);
      await page.close();
    }
  },
  { timeout: SECTIONS.length * 30_000 },
);

journey("layers close one at a time, and the focus finds its way back", async ({ start }) => {
  const page = await openGallery((await start()).page, "layers");
  const { keyboard } = page;

  await button(page, "More").click();
  await expectFocusOn(item(page, "Move down"));
  await expectAccessible(page);
  await button(page, "More").click();
  await page.getByRole("menu").waitFor({ state: "hidden" });

  // The focus is back on More after the menu closed, so Enter opens it again; ArrowDown then goes
  // from the first entry to the second, which opens a dialog.
  await keyboard.press("Enter");
  await keyboard.press("ArrowDown");
  await keyboard.press("Enter");
  await expectFocusOn(page.getByRole("textbox", { name: "Name" }));
  // Name comes first in the dialog, so going back from it wraps around to Done, the last.
  await keyboard.press("Shift+Tab");
  await expectFocusOn(button(page, "Done"));
  await keyboard.press("Tab");
  await keyboard.press("Tab");
  await keyboard.press("Enter");
  await expectFocusOn(button(page, "Cancel"));
  await expectAccessible(page);

  // Escape closes the upper dialog only, and the focus returns to Leave, which had opened it.
  await keyboard.press("Escape");
  await expectFocusOn(button(page, "Leave"));
  // A press beside the dialog closes it. The menu entry that opened it is gone, so the focus goes
  // to More instead.
  await page.mouse.click(20, 400);
  await expectFocusOn(button(page, "More"));
  expect(await page.getByRole("dialog").count()).toBe(0);
  await page.close();
});

journey("menus and dialogs come and go with their motion", async ({ start }) => {
  const page = await openGallery((await start()).page, "layers");
  await page.setViewportSize({ width: 1000, height: 700 });
  const played = await watchMotion(page);
  const opener = button(page, "Click or right-click");

  await opener.evaluate((element) => {
    element.dispatchEvent(
      new MouseEvent("contextmenu", { bubbles: true, clientX: 999, clientY: 699 }),
    );
  });
  const place = await page.getByRole("menu").evaluate((menu: HTMLElement) => ({
    right: menu.offsetLeft + menu.offsetWidth,
    bottom: menu.offsetTop + menu.offsetHeight,
    origin: menu.style.getPropertyValue("--nim-menu-origin"),
  }));
  // The pointer is at 999, 699 in a window of 1000 by 700, so the menu is pushed back to end 8
  // pixels from both edges (1000 - 8 = 992, 700 - 8 = 692) and grows from the corner nearest the
  // pointer.
  expect(place).toEqual({ right: 992, bottom: 692, origin: "bottom right" });
  await item(page, "Move down").click();
  expect(await played()).toEqual(["fade-in menu-grow", "menu-shrink"]);

  await opener.click();
  await page.keyboard.press("Escape");
  expect(await played()).toEqual(["dialog-rise fade-in", "dialog-sink fade-out"]);

  await page.emulateMedia({ reducedMotion: "reduce" });
  await opener.click();
  await page.keyboard.press("Escape");
  expect(await played()).toEqual(["fade-in", "fade-out"]);
  await page.close();
});
