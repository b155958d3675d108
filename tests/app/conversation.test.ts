import { expect } from "vitest";
import {
  actOn,
  garden,
  messageBox,
  messageList,
  messageRow,
  messageRows,
  openChat,
  write,
} from "./support/conversation";
import { emojiSearch, inPicker } from "./support/emojiPicker";
import { openGallery } from "./support/gallery";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { chatRow } from "./support/mainScreen";
import { button, heading, menuItem, startAs } from "./support/steps";
import { waitForLateAnswers } from "./support/waits";

journey("two people see each other type, write and read", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", displayName: "Wren Hale" });
  const ada = server.addPerson({ username: "ada", displayName: "Ada Bright" });
  const direct = server.addChat({ members: [wren, ada], messages: [[ada, "Are you there?"]] });
  server.addChat({ members: [wren, ada], name: "Night walk" });
  const [wrensApp, adasApp] = await Promise.all([
    startAs(stage, wren),
    startAs(stage, ada, { computer: "ada" }),
  ]);
  const [wrens, adas] = [wrensApp.page, adasApp.page];

  // A message waits, unread, until its chat is opened.
  await openChat(wrens, "Ada Bright");
  await write(wrens, "The fireflies are **out** by the `mill`");
  await messageList(wrens).getByText("Sent", { exact: true }).waitFor();
  await chatRow(adas, "Wren Hale").getByRole("img", { name: "1 unread" }).waitFor();
  await openChat(adas, "Wren Hale");
  await messageRow(adas, "fireflies").locator("strong", { hasText: "out" }).waitFor();
  await messageRow(adas, "fireflies").locator("code", { hasText: "mill" }).waitFor();
  await messageList(wrens).getByText(/^Seen/).waitFor();

  // Ada answers it, with an emoji, and Wren watches her type.
  await actOn(adas, "fireflies", "Reply");
  const typing = wrens.getByText("Ada Bright is typing…");
  await Promise.all([typing.waitFor(), adas.keyboard.type("Already? ")]);
  await button(adas, "Emoji").click();
  await emojiSearch(adas).fill("crescent");
  await inPicker(adas, "crescent moon").click();
  await messageBox(adas).press("Enter");
  const answer = messageRow(wrens, "Already?");
  await answer.getByRole("img", { name: "🌙" }).waitFor();
  await answer.getByRole("button", { name: /The fireflies are out/ }).waitFor();
  await typing.waitFor({ state: "detached" });

  // A reaction comes and goes.
  await actOn(wrens, "Already?", "Add reaction");
  await wrens.getByRole("button", { name: /^React with 👍/ }).click();
  const reaction = { name: /^👍 1/ };
  await messageRow(adas, "Already?").getByRole("button", reaction).waitFor();
  await expectAccessibleDayAndNight(adasApp);
  await answer.getByRole("button", reaction).click();
  await messageRow(adas, "Already?").getByRole("button", reaction).waitFor({ state: "detached" });

  // An edit and a deletion reach the message and the quote of it.
  await messageBox(wrens).press("ArrowUp");
  await wrens.getByRole("textbox", { name: "Edit message" }).fill("They are out by the pond");
  await wrens.keyboard.press("Enter");
  await expect.poll(() => messageRows(adas).filter({ hasText: "by the pond" }).count()).toBe(2);
  await actOn(wrens, "edited", "More message options");
  await menuItem(wrens, "Delete message").click();
  await wrens.getByText("It will be removed for both of you.").waitFor();
  await button(wrens, "Delete").click();
  await messageRow(adas, "This message was deleted.").waitFor();
  await messageRow(adas, "Already?").getByText("Original message was deleted").waitFor();

  // In the group, a mention finds Ada while she is elsewhere. It is the first message there.
  await openChat(wrens, "Night walk");
  await heading(wrens, "Night walk is all set").waitFor();
  await garden(wrens).waitFor();
  await messageBox(wrens).pressSequentially("Bring the map, @a");
  await wrens.getByRole("option", { name: /Ada Bright/ }).waitFor();
  await wrens.keyboard.press("Enter");
  await wrens.keyboard.press("Enter");
  await garden(wrens).waitFor({ state: "detached" });
  await chatRow(adas, "Night walk").getByRole("img", { name: "1 mention" }).waitFor();

  // The chat that Wren has left goes on without her, and is up to date when she is back.
  await write(adas, "Saturday, then");
  await chatRow(wrens, "Ada Bright").getByRole("img", { name: "1 unread" }).waitFor();
  await waitForLateAnswers(wrensApp);
  const freshPage = server.hold(`GET /conversations/${direct.id}/messages`);
  await openChat(wrens, "Ada Bright");
  await messageRow(wrens, "Saturday, then").waitFor();
  freshPage.release();
  await messageList(adas).getByText(/^Seen/).waitFor();

  await openChat(adas, "Night walk");
  await messageRow(adas, "Bring the map").and(adas.locator("[data-mentioned]")).waitFor();
});

journey("a copy's note and the reaction button have their places", async ({ start }) => {
  const page = await openGallery((await start()).page, "messages");
  const add = page.getByRole("button", { name: "Add reaction" }).first();
  const widthsWhereItStandsAlone = await add.evaluate((button: HTMLElement) => {
    const [line, chip] = [button.parentElement, button.previousElementSibling] as HTMLElement[];
    return Array.from({ length: 300 }, (_, width) => 100 + width).filter((width) => {
      line?.style.setProperty("width", `${width}px`);
      return button.offsetTop !== chip?.offsetTop;
    });
  });
  expect(widthsWhereItStandsAlone).toEqual([]);

  const row = page.getByRole("article").filter({ hasText: "in the lounge" });
  await row.hover();
  await row.getByRole("button", { name: "Start a trail" }).waitFor();
  await row.getByRole("button", { name: "More message options" }).click();

  // Measured as it comes: it is gone again before a busy machine could ask.
  const gap = await row.evaluateHandle((row) => ({
    measured: new Promise<number>((resolve) => {
      new MutationObserver(() => {
        const box = (role: string) => row.querySelector(`[role=${role}]`)?.getBoundingClientRect();
        const [note, toolbar] = [box("status"), box("toolbar")];
        if (note && toolbar) resolve(toolbar.left - note.right);
      }).observe(row, { childList: true });
    }),
  }));
  await page.getByRole("menuitem", { name: "Copy text" }).click();
  expect(await gap.evaluate(({ measured }) => measured)).toBeGreaterThan(0);
  await page.close();
});
