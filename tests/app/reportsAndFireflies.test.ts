/*
 * Covers what can be done with a friend's message beyond answering it: sending fireflies, which
 * both windows show, and reporting it. The fireflies journey holds the animation in each window
 * before anything is sent, so that its status can be read at leisure. The report journey goes
 * through the dialogs first and compares everything the server received at the end.
 */
import { expect } from "vitest";
import { actOn, messageRow, openChat } from "./support/conversation";
import { chooseForMessage, twoFriends, twoWindows } from "./support/friendsInChat";
import { expectAccessible, journey } from "./support/journey";
import { button, startAs, status } from "./support/steps";
import { holdNext } from "./support/waits";

journey("a held heart, and then the menu, send fireflies across both windows", async (stage) => {
  const { hers, his } = await twoWindows(stage, twoFriends(stage));
  // Has to come before the heart is pressed: a hold counts for the next fireflies only, and these
  // would otherwise be over before both windows are checked.
  const landings = await Promise.all([hers, his].map((page) => holdNext(page, "fireflies")));

  await actOn(hers, "Evening!", "Add reaction");
  const bar = hers.getByRole("dialog", { name: "Pick a reaction" });
  await bar.getByRole("button", { name: /^React with ❤️/ }).hover();
  await hers.mouse.down();
  // The picker goes while the button is still down, so it is the holding that sends the love and
  // not the release.
  await bar.waitFor({ state: "detached" });
  await hers.mouse.up();
  await status(hers, "You sent love").waitFor();
  await status(his, "Wren sent love").waitFor();
  await expectAccessible(his);
  // Besides the fireflies, the held heart counts as one ordinary reaction.
  await messageRow(his, "Evening!").getByRole("button", { name: /^❤️ 1/ }).waitFor();

  for (const land of landings) await land();
  await status(his, "Wren sent love").waitFor({ state: "detached" });
  // The first hold is used up, so his window needs another. It is never let go, since nothing
  // after it waits for the end.
  await holdNext(his, "fireflies");
  await chooseForMessage(hers, "Evening!", "Send fireflies");
  await status(his, "Wren sent love").waitFor();
});

journey(
  "I report a message and block who wrote it, and then somebody by their card",
  async (stage) => {
    const { server } = stage;
    const { wren, chat } = twoFriends(stage);
    const suki = server.addPerson({ username: "suki", displayName: "Suki" });
    server.addChat({ members: [wren, suki], messages: [[suki, "Buy now"]] });
    const { page } = await startAs(stage, wren);

    await openChat(page, "Milo");
    await chooseForMessage(page, "Evening!", "Report message");
    const report = page.getByRole("dialog", { name: "Report message" });
    await report.getByRole("blockquote").getByText("Evening!").waitFor();
    await report.getByRole("radio", { name: /^Harassment/ }).check();
    await report.getByLabel("Anything else?").fill("Every evening.");
    await report.getByRole("checkbox", { name: "Also block @milo" }).check();
    await expectAccessible(page);
    await button(page, "Send report").click();
    await report.getByText("You've also blocked @milo.").waitFor();
    await button(page, "Done").click();
    await report.waitFor({ state: "detached" });

    await openChat(page, "Suki");
    // The profile can be opened from more than one place in the chat, and any of them will do.
    await page
      .getByRole("main")
      .getByRole("button", { name: "View Suki's profile" })
      .first()
      .click();
    await button(page, "Report @suki").click();
    await page.getByRole("radio", { name: /^Spam/ }).check();
    await button(page, "Send report").click();
    await page.getByText("Thanks for telling us.").waitFor();

    // Compares the whole list, so an extra report would fail too. The one made from a message
    // carries the message and its conversation; the one made from the card carries the user
    // instead, and neither details nor a block, as none were given.
    expect(server.reports).toEqual([
      {
        by: "wren",
        about: "milo",
        messageId: chat.messages[0]?.id,
        conversationId: chat.id,
        reason: "harassment",
        details: "Every evening.",
        block: true,
      },
      { by: "wren", about: "suki", userId: suki.id, reason: "spam" },
    ]);
  },
);
