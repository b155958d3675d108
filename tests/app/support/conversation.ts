// What people do and see in an open chat.
import type { Page } from "playwright-core";
import { chatRow } from "./mainScreen";

export const messageList = (page: Page) =>
  page.getByRole("region", { name: "Messages", exact: true });

/** By tag: asking for a role would look into every one of some hundred rows. */
export const messageRows = (page: Page) => page.locator("[aria-label=Messages] article");

export const messageRow = (page: Page, text: string) =>
  messageRows(page).filter({ hasText: text }).last();

/** Lies behind an empty chat. */
export const garden = (page: Page) => page.locator("[data-garden=true]");

export const messageBox = (page: Page) => page.locator("textarea[aria-label^='Message ']");

export async function openChat(page: Page, title: string): Promise<void> {
  await chatRow(page, title).getByRole("button").first().click();
  await page.getByRole("textbox", { name: `Message ${title}` }).waitFor();
}

export async function write(page: Page, text: string): Promise<void> {
  await messageBox(page).fill(text);
  await messageBox(page).press("Enter");
}

/** Presses a button of a row's toolbar. */
export async function actOn(page: Page, text: string, name: string): Promise<void> {
  const row = messageRow(page, text);
  await row.hover();
  await row.getByRole("toolbar").getByRole("button", { name, exact: true }).click();
}

export const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** A text by which `scrollThrough` and `rowInSight` know a message. */
export const numbered = (number: number) => `No. ${number}.`;
const NUMBER = /No\. (\d+)\./;

/** The first numbered row that shows, and how far down its lower edge lies. */
export const rowInSight = (page: Page) =>
  messageList(page).evaluate((list, pattern) => {
    const { top } = list.getBoundingClientRect();
    const rows = [...list.querySelectorAll("article")];
    const row = rows.find((each) => each.getBoundingClientRect().bottom > top);
    const number = Number(row?.textContent.match(pattern)?.[1]);
    return { number, bottom: Math.round(row?.getBoundingClientRect().bottom ?? 0) };
  }, NUMBER);

/**
 * Scrolls to one end of the chat. Gives the numbers of all rows on the way, top to bottom, how far
 * a row in sight ever moved by itself, and the most rows that were drawn at once.
 */
export const scrollThrough = (page: Page, way: "up" | "down") =>
  messageList(page).evaluate(
    async (list, { up, pattern }) => {
      const seen = new Map<string | undefined, number>();
      let [furthestJump, mostRows] = [0, 0];
      const frame = () => new Promise(requestAnimationFrame);
      const bottomOf = (row?: Element) => row?.getBoundingClientRect().bottom ?? 0;
      const isThere = () =>
        up
          ? list.scrollTop === 0 && list.querySelector("h2")
          : list.scrollHeight - list.scrollTop - list.clientHeight < 2 &&
            !document.querySelector("[aria-label^='Jump to latest']");

      do {
        list.scrollTop += (up ? -2 : 2) * list.clientHeight;
        const rows = [...list.querySelectorAll("article")];
        const inSight = rows.find((row) => bottomOf(row) > list.getBoundingClientRect().top);
        const before = bottomOf(inSight);
        await frame();
        await frame();
        furthestJump = Math.max(furthestJump, Math.abs(bottomOf(inSight) - before));

        const drawn = [...list.querySelectorAll("article")];
        mostRows = Math.max(mostRows, drawn.length);
        for (const row of up ? drawn.reverse() : drawn) {
          const number = row.textContent.match(pattern)?.[1];
          if (number) seen.set(row.dataset.messageId, Number(number));
        }
      } while (!isThere());

      const numbers = [...seen.values()];
      return { numbers: up ? numbers.reverse() : numbers, furthestJump, mostRows };
    },
    { up: way === "up", pattern: NUMBER },
  );
