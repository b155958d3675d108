/*
 * Pictures the dock of constellations beside an open chat: down, raised, with a list open, with
 * several pills, and during a voice call. The order matters: a chat is opened first, then raise
 * brings up the dock, and only then is anything in it clicked. Since raise also silences pointer
 * movement in the page, later clicks can move the mouse without sending the dock away.
 */
import type { Page } from "playwright-core";
import { flyIn, goHome, nebulaRow, tile } from "../../app/support/constellation";
import { openChat } from "../../app/support/conversation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

const longTable = (page: Page) =>
  page
    .getByRole("navigation", { name: "Your constellations" })
    .getByRole("button", { name: /^The Long Table/ });

/** In the list that is open. */
async function pick(page: Page, nebula: string): Promise<void> {
  // Only the open menu is searched. The nebula's name goes into the pattern unescaped, so it must
  // hold no special characters; letters and hyphens, as in snacks or tavern-talk, are fine.
  const list = page.locator(".menu");
  await list.getByRole("button", { name: new RegExp(`^#${nebula}`) }).click();
  await button(page, "Minimize").waitFor();
}

/** It stays up although the pointer leaves for the picture. */
async function raise(page: Page): Promise<void> {
  // The listeners go in idle, so the hover below still reaches the dock. evaluateHandle keeps hold
  // of the object inside the page, and the later call switches on that same object instead of a
  // copy.
  const stillness = await page.evaluateHandle(() => {
    const stillness = { on: false };
    // Capturing on the window stops these events before they get to an element. Clicks are not
    // among the three types and go through as usual.
    for (const type of ["pointermove", "pointerleave", "pointerout"])
      addEventListener(type, (event) => stillness.on && event.stopImmediatePropagation(), true);
    return stillness;
  });
  await page.getByTitle("Your constellations and pinned nebulas").hover();
  await button(page, "Open Constellations").waitFor();
  // Switched on only once the dock is up; any sooner, the hover itself would be swallowed.
  await stillness.evaluate((stillness) => {
    stillness.on = true;
  });
}

async function besideChat(props: Props): Promise<void> {
  await comeHome(props);
  await openChat(props.page, "Slow Walkers");
  await props.page.getByTitle("Your constellations and pinned nebulas").waitFor();
}

export const scenes: Scenes = {
  /** What stands at the edge while it is down. */
  "dock-hint": besideChat,

  async "dock-raised"(props) {
    const { page } = props;
    await besideChat(props);
    await raise(page);
    await longTable(page).focus();
    // A real Tab moves on from The Long Table, so the focus lands on whatever comes next in the
    // dock.
    await page.keyboard.press("Tab");
  },

  async "dock-list-and-chat"(props) {
    const { page } = props;
    await besideChat(props);
    await raise(page);
    await longTable(page).click();
    await pick(page, "looking-for-a-seat");
  },

  async "dock-pills"(props) {
    const { page } = props;
    await besideChat(props);
    await raise(page);
    for (const nebula of ["tavern-talk", "looking-for-a-seat", "snacks"]) {
      const item = longTable(page);
      // The click is made only on a closed list, because on an open one it would close what pick
      // is about to search.
      if ((await item.getAttribute("aria-expanded")) === "false") await item.click();
      await pick(page, nebula);
    }
  },

  async "dock-voice"(props) {
    const { page, server, me } = props;
    const { suki, milo } = await comeHome(props);
    const club = server.createConstellation(me, { name: "Moth Club", accent: "violet" });
    server.addMember(club, [suki, milo]);
    server.addNebula(club, { name: "arrivals" });
    const lamp = server.addNebula(club, { name: "Under the lamp", kind: "voice" });
    server.joinVoice(suki, club, lamp);
    server.joinVoice(milo, club, lamp);
    server.shareInVoice(suki, lamp);
    server.muteInVoice(lamp, milo);
    await flyIn(page);
    await tile(page, "Moth Club").click();
    // With Suki and Milo already in voice, joining by double click makes the 3 people that the
    // dock's button names at the end.
    await nebulaRow(page, "Under the lamp").dblclick();
    await page.getByText("Voice connected").waitFor();
    await goHome(page);
    await openChat(page, "Slow Walkers");
    await raise(page);
    await button(page, "In voice: Under the lamp, 3 people").click();
  },
};
