// Finding messages by their words, and the way to them.
import { expect } from "vitest";
import { actOn, messageBox, messageList, messageRow, openChat } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { chatHeading } from "./support/mainScreen";
import { button, expectFocusOn, startAs } from "./support/steps";

journey(
  "a message from long ago is found, shown beside the search, and shown again",
  async (stage) => {
    const { server } = stage;
    const wren = server.addPerson({ username: "wren" });
    const milo = server.addPerson({ username: "milo", displayName: "Milo" });
    const suki = server.addPerson({ username: "suki", displayName: "Suki" });
    const chatter = server.chatter([wren, milo], 1200);
    server.addChat({ members: [wren, suki], messages: [[suki, "The KEY to the shed is yours"]] });
    server.addChat({
      members: [wren, milo],
      messages: [[milo, "The key is under the fern"], ...chatter, [milo, "Which key?"]],
    });
    const { page } = await startAs(stage, wren, { size: { width: 1000, height: 700 } });
    await openChat(page, "Milo");

    const panel = page.getByRole("region", { name: "Search messages" });
    const field = panel.getByRole("textbox", { name: "Search messages" });
    const result = (text: string) => panel.getByRole("button", { name: text });
    const isInSight = (row: Element) => {
      const { left, right, top, height } = row.getBoundingClientRect();
      const hits = (x: number) => row.contains(document.elementFromPoint(x, top + height / 2));
      return hits(left + 8) && hits(right - 8);
    };
    const shows = async (text: string) => {
      const row = messageRow(page, text);
      await row.waitFor({ timeout: 20_000 });
      await expect.poll(() => row.evaluate(isInSight)).toBe(true);
    };

    await actOn(page, "Which key?", "Reply");
    await page.keyboard.press("Control+F");
    await expectFocusOn(field);
    await page.keyboard.type("key");
    await result("under the fern").click();
    await shows("The key is under the fern");
    await expectAccessible(page);

    await button(page, "Jump to latest").click();
    await shows("Which key?");
    await result("under the fern").click();
    await shows("The key is under the fern");

    // What is open in the chat goes first for somebody who writes there.
    await messageBox(page).click();
    await page.keyboard.press("Escape");
    await page.getByText("Replying to").waitFor({ state: "detached" });
    await panel.getByRole("radio", { name: "All chats" }).check();
    await expectFocusOn(field);
    await result("to the shed").getByText("in Suki").click();
    await chatHeading(page, "Suki").waitFor();
    await shows("The KEY to the shed is yours");

    await page.keyboard.press("Escape");
    await panel.waitFor({ state: "detached" });
    await expectFocusOn(messageBox(page));
    expect(await messageList(page).evaluate((list) => list.clientWidth)).toBeGreaterThan(600);
  },
);
