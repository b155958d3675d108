// A chat without a mouse: from message to message, through the controls of one, and back to the box.
import { expect } from "vitest";
import { messageBox, messageList, messageRow, openChat } from "./support/conversation";
import { journey } from "./support/journey";
import { button, expectFocusOn, startAs } from "./support/steps";

journey("Wren reads, votes and finds by keys, whatever comes and goes meanwhile", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", displayName: "Wren" });
  const ada = server.addPerson({ username: "ada", displayName: "Ada" });
  const chat = server.addChat({
    members: [wren, ada],
    messages: [[ada, "The key is under the fern"], ...server.chatter([wren, ada], 200)],
  });
  server.startPoll(ada, chat, "Supper?", ["Soup", "Bread"]);
  const cold = server.say(ada, chat, "Is it cold?");
  server.react(wren, cold, "👍");
  const coat = server.say(wren, chat, "Bring a coat");
  const { page } = await startAs(stage, wren);
  await openChat(page, "Ada");
  await messageRow(page, "Bring a coat").waitFor();
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  const row = (name: RegExp) => page.getByRole("article", { name });
  const choice = (name: RegExp) => page.getByRole("radio", { name });

  // One stop between the message box with its plus and the chat's head, wherever one has walked to.
  await press("Shift+Tab", "Shift+Tab");
  await expectFocusOn(row(/^Wren: Bring a coat, \d/));
  await press("ArrowUp", "ArrowUp");
  await expectFocusOn(row(/Supper/));
  await press("Shift+Tab");
  await expectFocusOn(button(page, "More"));
  await press("Tab", "Tab", "ArrowDown");
  await expectFocusOn(choice(/Bread/));
  await press("Shift+Tab", "ArrowDown", "Tab");

  // What she presses goes, then the message under her hands.
  await expectFocusOn(button(page, "👍 1: You"));
  await press("Enter");
  await expectFocusOn(row(/^Ada: Is it cold/));
  await press("Tab");
  await expectFocusOn(messageRow(page, "Is it cold").getByRole("button", { name: /^More/ }));
  await press("Enter");
  await page.getByRole("menu").waitFor();
  server.deleteMessage(ada, cold);
  await expectFocusOn(row(/^Ada: This message was deleted/));

  await press("Escape");
  await expectFocusOn(messageBox(page));
  server.say(ada, chat, "I have two", { replyTo: coat });
  await messageRow(page, "I have two").waitFor();
  await press("Shift+Tab", "Shift+Tab");
  await expectFocusOn(row(/I have two/));
  await press("Tab", "Enter");
  await expectFocusOn(row(/Bring a coat/));
  await press("ArrowDown");

  await press("Control+F");
  await page.keyboard.type("fern");
  await page.getByRole("button", { name: /under the fern/ }).press("Enter");
  await messageRow(page, "under the fern").and(page.locator("[data-highlighted]")).waitFor();
  await press("Escape");
  await expectFocusOn(row(/I have two/));
  await press("ArrowUp");
  await expectFocusOn(row(/under the fern/));
  await press("ArrowDown", "End");
  await expectFocusOn(row(/I have two/));

  // With a mouse, words are marked and the arrow keys scroll, until Tab leads to the row that was pressed.
  const words = messageList(page).getByText("Bring a coat").first();
  await words.dblclick({ position: { x: 4, y: 8 } });
  expect(await page.evaluate("getSelection().toString().trim()")).toBe("Bring");
  await press("ArrowUp");
  await expectFocusOn(messageList(page));
  await press("Tab");
  await expectFocusOn(row(/Bring a coat/));
});
