// A chat of thousands of messages: no hole in it, and the reader's place stays.
import { expect } from "vitest";
import {
  messageBox,
  messageList,
  messageRow,
  numbered,
  openChat,
  range,
  rowInSight,
  scrollThrough,
} from "./support/conversation";
import { type Journey, journey } from "./support/journey";
import { alert, arrive, button, startAs, status } from "./support/steps";

const MOST_ROWS = 300;
/** Offsets are whole pixels, rows are not. */
const ROUNDING = 1;

async function openLongChat(stage: Journey, count: number) {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const ada = server.addPerson({ username: "ada", displayName: "Ada Bright" });
  const lines = server.chatter([wren, ada], count);
  const chat = server.addChat({
    members: [wren, ada],
    messages: lines.map(([sender, body]) => [sender, `No. ${body}`]),
  });
  const { page } = await startAs(stage, wren);
  await openChat(page, "Ada Bright");
  await messageRow(page, numbered(count)).waitFor();

  return {
    page,
    wren,
    chat,
    unread: () => server.conversationOf(chat, wren).unreadCount,
    adaWrites(from: number, to: number): void {
      for (const number of range(from, to)) server.say(ada, chat, numbered(number));
    },
  };
}

journey("a reader scrolls back through thousands of messages, and returns", async (stage) => {
  const { page, adaWrites, unread } = await openLongChat(stage, 2000);

  const { numbers, furthestJump, mostRows } = await scrollThrough(page, "up");
  expect(numbers).toEqual(range(1, 2000));
  expect(furthestJump).toBeLessThanOrEqual(ROUNDING);
  expect(mostRows).toBeLessThanOrEqual(MOST_ROWS);
  await page.getByText("This is the beginning of your messages with @ada.").waitFor();

  const place = await rowInSight(page);
  adaWrites(2001, 2003);
  await button(page, "Jump to latest, 3 new messages").waitFor();
  expect([await rowInSight(page), unread()]).toEqual([place, 3]);

  await button(page, "Jump to latest, 3 new messages").click();
  await messageRow(page, numbered(2003)).waitFor();
  await page.getByTitle("Jump to latest (End)").waitFor({ state: "detached" });
  await messageBox(page).and(page.locator(":focus")).waitFor();
  await expect.poll(unread).toBe(0);
});

journey("what was said while the line was down comes in under the reader", async (stage) => {
  const { server } = stage;
  const { page, wren, adaWrites, unread } = await openLongChat(stage, 200);
  // The rows above the first screen are drawn a few at a time.
  const screens = () => messageList(page).evaluate((list) => list.scrollHeight / list.clientHeight);
  await expect.poll(screens).toBeGreaterThan(2.5);
  await messageList(page).evaluate((list) => list.scrollBy(0, -1.5 * list.clientHeight));
  await button(page, "Jump to latest").waitFor();
  const { number } = await rowInSight(page);

  server.cutOff();
  await status(page, "Reconnecting to Nimbro…").waitFor();
  adaWrites(201, 620);
  server.putBack();
  await arrive(page, wren);
  await button(page, "Jump to latest, 420 new messages").getByText("99+ new").waitFor();
  expect([(await rowInSight(page)).number, unread()]).toEqual([number, 420]);

  const { numbers, furthestJump } = await scrollThrough(page, "down");
  expect(numbers.slice(numbers.indexOf(number))).toEqual(range(number, 620));
  expect(furthestJump).toBeLessThanOrEqual(ROUNDING);
  await expect.poll(unread).toBe(0);

  // The pill names the day, though its divider is far above all that is drawn.
  await messageList(page).press("PageUp");
  await page.locator("[data-lit]", { hasText: /Today|Yesterday/ }).waitFor({ state: "attached" });
});

journey(
  "a reader gets past a page that failed, and edits with the words in sight",
  async (stage) => {
    const { server } = stage;
    const { page, wren, chat, adaWrites } = await openLongChat(stage, 120);
    const repair = server.answer("GET /conversations/:id/messages", 500, { message: "Not now." });
    await messageList(page).hover();
    await page.mouse.wheel(0, -100_000);
    await alert(page, "Not now.").waitFor();
    repair();
    // The list is at its top, where the wheel no longer scrolls it.
    const turnWheel = async () => {
      await page.mouse.wheel(0, -100);
      return messageRow(page, numbered(70)).count();
    };
    await expect.poll(turnWheel, { interval: 500 }).toBe(1);

    await button(page, "Jump to latest").click();
    const edited = server.say(wren, chat, "Helo");
    await messageRow(page, "Helo").waitFor();
    await messageBox(page).press("ArrowUp");
    adaWrites(121, 160);
    await page.getByRole("button", { name: /^Jump to latest, \d+ new messages$/ }).waitFor();
    const editor = await page.getByRole("textbox", { name: "Edit message" }).boundingBox();
    const list = await messageList(page).boundingBox();
    expect(editor?.y).toBeGreaterThanOrEqual(list?.y ?? Infinity);

    // Another of her devices deletes it.
    server.deleteMessage(wren, edited);
    await messageBox(page).and(page.locator(":focus")).waitFor();
  },
);
