// The main screen's search and toast keep out of the way of somebody who reads and writes.
import { expect } from "vitest";
import { actOn, messageBox, messageRow, openChat } from "./support/conversation";
import { twoFriends } from "./support/friendsInChat";
import { journey } from "./support/journey";
import { chatRow, chooseFor } from "./support/mainScreen";
import { expectFocusOn, startAs, status } from "./support/steps";
import { holdNext } from "./support/waits";

journey("search and toast leave a reply alone", async (stage) => {
  const { server } = stage;
  const { wren, chat } = twoFriends(stage);
  const { page } = await startAs(stage, wren);
  await openChat(page, "Milo");
  await actOn(page, "Evening!", "Reply");
  const replyBar = page.getByText("Replying to");
  await messageBox(page).fill("Good evening\nto you");

  const search = page.getByRole("combobox", { name: "Find a friend or chat" });
  await search.fill("mi");
  await page.keyboard.press("Escape");
  expect([await search.inputValue(), await replyBar.count()]).toEqual(["", 1]);
  await expectFocusOn(messageBox(page));

  server.answer(`PUT /conversations/${chat.id}/pin`, 500, { error: "oops", message: "Not now." });
  await holdNext(page, "toast");
  await chooseFor(chatRow(page, "Milo"), "Pin chat");
  const answer = page.getByText("Not now.");
  await answer.waitFor({ state: "attached" });
  expect(await answer.isVisible(), "an answer shows before there is room for it").toBe(true);
  const fromAbove = [messageRow(page, "Evening!"), status(page, "Not now."), replyBar];
  const edges = async () => {
    const boxes = await Promise.all(fromAbove.map((piece) => piece.boundingBox()));
    return boxes.flatMap((box) => (box ? [box.y, box.y + box.height] : []));
  };
  const areInOrder = (all: number[]) =>
    all.length === 6 && all.every((edge, at) => edge >= (all[at - 1] ?? 0));
  await expect.poll(edges, { message: "none covers another" }).toSatisfy(areInOrder);
  await messageBox(page).press("End");
  await status(page, "Not now.").getByRole("button", { name: "Dismiss" }).click();
  await expectFocusOn(messageBox(page));

  await page.keyboard.press("Escape");
  await replyBar.waitFor({ state: "detached" });
});
