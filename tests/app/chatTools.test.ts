// What people do with messages besides writing them: pins, send later, lanterns, forwarding, marking
// unread and clearing.
import { expect } from "vitest";
import {
  actOn,
  garden,
  messageBox,
  messageRow,
  messageRows,
  openChat,
} from "./support/conversation";
import { chooseForMessage, PLUS, twoFriends, twoWindows } from "./support/friendsInChat";
import { expectAccessible, journey } from "./support/journey";
import { chatRow } from "./support/mainScreen";
import { button, heading, menuItem, status } from "./support/steps";
import { holdNext } from "./support/waits";

journey("pins show for both, and lead to a message that is pages back", async (stage) => {
  const { server } = stage;
  const friends = twoFriends(stage, 180);
  const [first] = friends.chat.messages;
  if (first) server.pinMessage(friends.milo, first);
  server.say(friends.milo, friends.chat, "The key is under the fern");
  const { hers, his } = await twoWindows(stage, friends);
  const panel = his.getByRole("dialog", { name: "Pinned messages" });
  const inPin = (hasText: string, name: string) =>
    panel.getByRole("listitem").filter({ hasText }).getByRole("button", { name });

  await chooseForMessage(hers, "under the fern", "Pin message");
  await button(his, "Pinned messages (2)").click();
  await expectAccessible(his);
  await inPin("under the fern", "Unpin").click();
  await button(hers, "Pinned messages (1)").waitFor();

  const found = messageRow(his, "Evening!");
  expect(await found.count()).toBe(0);
  await inPin("Evening!", "Jump to message").click();
  const isInSight = (row: Element) => {
    const { x, y, width, height } = row.getBoundingClientRect();
    return row.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  await expect.poll(() => found.evaluate(isInSight)).toBe(true);
  expect(await panel.count()).toBe(0);
});

journey("messages are scheduled, changed, and arrive when their time comes", async (stage) => {
  const { hers, his } = await twoWindows(stage, twoFriends(stage));
  const strip = (name: string) => hers.getByRole("button", { name });
  const entries = hers.getByRole("dialog", { name: "Scheduled messages" }).getByRole("listitem");
  const inEntry = (hasText: string, name: string) =>
    entries.filter({ hasText }).getByRole("button", { name });

  await messageBox(hers).fill("Happy birthday");
  await button(hers, "Send later").click();
  await menuItem(hers, "Pick a date & time…").click();
  await hers.getByLabel("When to send it").and(hers.locator(":focus")).fill("2099-05-04T09:00");
  await button(hers, "Schedule").click();
  await strip("1 message scheduled · Mon, May 4").waitFor();

  await actOn(hers, "Evening!", "Reply");
  await hers.keyboard.type("Morning!");
  await button(hers, "Send message").click({ button: "right" });
  await hers.getByRole("menuitem", { name: "Tomorrow morning, 9 AM" }).click();
  await expect.poll(() => messageBox(hers).inputValue()).toBe("");
  await strip("2 messages scheduled · Tomorrow").click();

  await inEntry("Happy birthday", "Edit text").click();
  await hers.keyboard.type(", Milo");
  await expectAccessible(hers);
  await button(hers, "Save").click();
  expect(await messageRows(his).count()).toBe(1);
  await inEntry("Happy birthday, Milo", "Send now").click();
  await messageRow(his, "Happy birthday, Milo").waitFor();

  stage.server.hurry();
  expect(await messageRow(his, "Morning!").textContent()).toContain("Evening!");
  await heading(hers, "Nothing waiting to be sent").waitFor();
  await hers.keyboard.press("Escape");
  await messageRow(hers, "Morning!").waitFor();
});

journey("a lantern waits until it is read, and then fades for both", async (stage) => {
  const { hers, his } = await twoWindows(stage, twoFriends(stage));
  await his.reload();

  await button(hers, PLUS).click();
  await hers.getByRole("menuitem", { name: "Lantern message" }).click();
  await hers.keyboard.type("The code is 4711");
  await button(hers, "Send later").click();
  await hers.getByText("Lantern messages can't be scheduled.").waitFor();
  await hers.keyboard.press("Escape");
  await button(hers, "Send message").click();
  await messageRow(hers, "4711").getByText("Lantern · fades once read").waitFor();
  await messageBox(hers).fill("This one stays");
  await messageBox(hers).press("Enter");

  await openChat(his, "Wren");
  await messageRow(hers, "4711").getByText("Fading away…").waitFor();
  stage.server.hurry();
  for (const page of [hers, his]) {
    await messageRow(page, "A lantern message faded away.").waitFor();
    await messageRow(page, "This one stays").waitFor();
    await expect.poll(() => page.getByText("4711").count()).toBe(0);
  }
});

journey("a message goes on to several chats with a note; one of them refuses", async (stage) => {
  const { server } = stage;
  const friends = twoFriends(stage);
  const { wren, milo } = friends;
  const suki = server.addPerson({ username: "suki", displayName: "Suki" });
  const withSuki = server.addChat({ members: [wren, suki], messages: [[suki, "Hello"]] });
  server.addChat({ name: "Bakers", members: [wren, milo], messages: [[milo, "Rye?"]] });
  const attachments = [server.upload(suki, withSuki, "loaf.txt", Buffer.from("More water"))];
  server.say(suki, withSuki, "My recipe", { attachments });
  const { hers, his } = await twoWindows(stage, friends);
  const dialog = hers.getByRole("dialog", { name: "Forward message" });
  const place = (name: string) => dialog.getByRole("checkbox", { name });

  await openChat(hers, "Suki");
  await chooseForMessage(hers, "My recipe", "Forward");
  await place("Milo").check();
  await place("Suki").check();
  await dialog.getByLabel("Search people, groups and nebulas").fill("#bak");
  await dialog.getByRole("checkbox").check();
  await dialog.getByText("Sending to 3 of up to 5").waitFor();
  await expectAccessible(hers);

  server.unfriend(suki, wren);
  await dialog.getByLabel("Add a note (optional)").fill("Try this one");
  await holdNext(hers, "forwardNote");
  await hers.keyboard.press("Enter");
  await status(hers, "Forwarded to 2. Not sent to Suki: You can't send messages").waitFor();
  expect(await dialog.count()).toBe(0);

  for (const title of ["Wren", "Bakers"]) {
    await openChat(his, title);
    await messageRow(his, "Try this one").waitFor();
    expect(await messageRow(his, "My recipe").textContent()).toMatch(
      /Forwarded from Suki.*loaf.txt/,
    );
  }
});

journey("a chat is marked unread, cleared and brought back, for one of the two", async (stage) => {
  const { server } = stage;
  const friends = twoFriends(stage);
  const { wren, milo, chat } = friends;
  server.pinMessage(milo, server.say(milo, chat, "Bring the ladder"));
  server.say(milo, chat, "And a rope");
  const { hers, his } = await twoWindows(stage, friends);
  const unread = () => server.conversationOf(chat, wren).unreadCount;
  const badge = chatRow(hers, "Milo").getByRole("img", { name: "2 unread" });

  await expect.poll(unread).toBe(0);
  await chooseForMessage(hers, "Bring the ladder", "Mark unread from here");
  await badge.waitFor();
  expect([unread(), await messageRows(hers).count()]).toEqual([2, 0]);
  await openChat(hers, "Milo");
  await expect.poll(unread).toBe(0);

  async function clear(): Promise<void> {
    await button(hers, "More").click();
    await hers.getByRole("menuitem", { name: "Clear chat" }).click();
    await button(hers, "Clear chat").click();
    await heading(hers, "A fresh start").waitFor();
    await garden(hers).waitFor();
  }

  await holdNext(hers, "undo");
  await clear();
  await button(hers, "Undo").click();
  await messageRow(hers, "And a rope").waitFor();
  await button(hers, "Pinned messages (1)").waitFor();

  await clear();
  await button(hers, "Pinned messages (1)").waitFor({ state: "detached" });
  await messageBox(his).fill("Still there?");
  await messageBox(his).press("Enter");
  await messageRow(hers, "Still there?").waitFor();
  expect([await messageRows(hers).count(), await messageRow(his, "And a rope").count()]).toEqual([
    1, 1,
  ]);
});
