// Forums, where each subject is a conversation of its own, and announcements that others follow.
import { randomUUID } from "node:crypto";
import { expect } from "vitest";
import { flyIn, goHome, nebulaRow, startInConstellation, tile } from "./support/constellation";
import { actOn, messageBox, messageRow, write } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { notificationsOf, putWindow } from "./support/mainScreen";
import { button, expectFocusOn, heading, menuItem } from "./support/steps";

/**
 * Every call draws a new id, so a tag that is referred to twice has to be built once and kept.
 * That is why Newts has a constant: the forum and Suki's signal must name the same id. "Solved" is
 * built in place, since nothing here asks for its id.
 */
const tag = (name: string, staffOnly = false) => ({
  id: randomUUID(),
  name,
  color: "blue",
  staffOnly,
});
const newts = tag("Newts");

journey(
  "news leads me to a forum, where I ask, choose an answer and find the way back",
  async (stage) => {
    const { server } = stage;
    const { app, suki, milo, wren, pond } = await startInConstellation(stage);
    const { page } = app;
    // requireTag is what keeps "Send signal" disabled further down until a tag is picked.
    const forum = server.addNebula(pond, {
      name: "questions",
      kind: "forum",
      forum: {
        guidelines: "One at a time.",
        requireTag: true,
        sort: "activity",
        tags: [newts, tag("Solved", true)],
      },
    });
    // Pinned now for the last step only, which comes back to the forum from the home screen.
    server.pinNebula(wren, pond, forum);

    // The window goes behind before Suki writes, because her signal has to arrive as a
    // notification that can be pressed.
    await putWindow(app, "behind");
    const tagIds = [newts.id];
    const lost = server.startSignal(suki, pond, forum, {
      title: "Lost boot",
      tagIds,
      text: "Left",
    });
    await expect.poll(() => notificationsOf(app)).toHaveLength(1);
    await app.system.pressNotification("Suki · #questions");
    const card = (name: RegExp) =>
      page.getByRole("list", { name: "Signals" }).getByRole("button", { name });
    await card(/Lost boot/).waitFor();
    await expectAccessible(page);

    await button(page, "+ New signal").click();
    // The keys go to whatever holds the focus, so this also shows that the form opens with the
    // focus in its title. Typed elsewhere, the words would not turn up as the heading below.
    await page.keyboard.type("Do newts snore?");
    const send = button(page, "Send signal");
    await page.getByRole("textbox", { name: "Message", exact: true }).fill("Asking for a newt");
    // Title and message are filled in by now, so the missing tag is all that holds the signal
    // back.
    expect(await send.isDisabled()).toBe(true);
    await page.getByRole("dialog").getByRole("button", { name: "Newts" }).click();
    await expectAccessible(page);
    await send.click();
    await heading(page, "Do newts snore?").waitFor();
    await messageRow(page, "Asking for a newt").waitFor();
    await expectFocusOn(messageBox(page));
    await write(page, "Anybody?");

    // Suki's signal was there first, so the last thread is the one just sent. The check also rules
    // out undefined for the lines that use it.
    const asked = [...forum.chat.threads.values()].at(-1);
    if (!asked) throw new Error("There is no signal");
    server.answerIn(milo, asked, "Only on their backs");
    await actOn(page, "Only on their backs", "More message options");
    await menuItem(page, "Mark as the answer").click();
    // Nothing was written after Milo's reply, so the last message is the answer.
    await expect.poll(() => asked.answerMessageId).toBe(asked.messages.at(-1)?.id);
    await button(page, "✓ Mark solved").click();
    await button(page, "✓ Solved").waitFor();
    await expectAccessible(page);

    await button(page, "← questions").press("Enter");
    // The two replies are "Anybody?" and Milo's; the text that opened the signal does not count.
    await card(/Newts Solved Do newts snore\?.* 2 replies/).waitFor();
    await card(/Lost boot/).click();
    await messageRow(page, "Left").waitFor();
    // The signal is deleted while it is open, which has to lead back to the list. Waiting for the
    // other card first matters: a count of 0 would also hold on a page without any list.
    server.deleteThread(suki, lost);
    await card(/Do newts snore/).waitFor();
    await expect.poll(() => card(/Lost boot/).count()).toBe(0);

    await goHome(page);
    await page.getByTitle("Your constellations and pinned nebulas").hover();
    await button(page, "#questions in Pond Watch, pinned").click();
    await card(/Do newts snore/).waitFor();
  },
);

journey("the posts of a nebula that I follow come into one of mine", async (stage) => {
  const { server } = stage;
  const { app, suki, wren, pond } = await startInConstellation(stage);
  const { page } = app;
  const news = server.addNebula(pond, { name: "newt-news", kind: "announcement", readOnly: true });
  const rye = server.createConstellation(wren, { name: "Rye Club" });
  server.addNebula(rye, { name: "sourdough" });

  await flyIn(page);
  await tile(page, /^Pond Watch/).click();
  await nebulaRow(page, "newt-news").click();
  await button(page, "Follow").click();
  const dialog = page.getByRole("dialog", { name: "Follow #newt-news" });
  await expectAccessible(page);
  await dialog.getByRole("button", { name: "Follow" }).click();
  await dialog.getByText("New posts from Pond Watch will show up in #sourdough.").waitFor();
  await page.keyboard.press("Enter");
  await dialog.waitFor({ state: "detached" });

  // Posted after the following has begun, so the message has to travel from Pond Watch to
  // #sourdough by itself.
  server.say(suki, news.chat, "They have learned to wave");
  await tile(page, /^Rye Club/).click();
  await messageRow(page, "They have learned to wave").getByText("#newt-news").waitFor();
});
