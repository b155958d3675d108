import { expect } from "vitest";
import type { Target } from "../../dev/server/http/traffic";
import { journey } from "./support/journey";
import {
  badgeCount,
  chatHeading,
  chatRow,
  chatRows,
  chooseFor,
  notificationsOf,
  putWindow,
  startAmongFriends,
} from "./support/mainScreen";
import { alert, button, heading, signIn, signInForm, signOut } from "./support/steps";
import { waitForLateAnswers } from "./support/waits";

journey(
  "the list follows what my friends do, also what they did while I was cut off",
  async (stage) => {
    const { server } = stage;
    const { app, wren, milo, suki, withMilo, withSuki, hikers } = await startAmongFriends(stage);
    const { page } = app;
    const [miloRow, groupRow] = [chatRow(page, "Milo"), chatRow(page, "Hikers")];
    const atTop = (text: string) =>
      chatRows(page).first().getByText(text, { exact: true }).waitFor();

    server.goOnline(milo, { playing: "Chess" });
    await miloRow.getByText("Playing Chess").waitFor();
    // Typing shows only for a few seconds, so he keeps at it.
    await expect
      .poll(() => {
        server.type(milo, withMilo);
        return miloRow.innerText();
      })
      .toContain("typing…");

    server.say(milo, withMilo, "It is still warm");
    server.say(milo, withMilo, "Come over");
    await miloRow.getByLabel("2 unread").waitFor();
    await atTop("Milo");
    const question = server.say(suki, hikers, "Saturday, @wren?");
    await groupRow.getByLabel("1 mention").waitFor();
    await atTop("Suki: Saturday, @wren?");
    server.edit(suki, question, "Sunday, @wren?");
    await atTop("Suki: Sunday, @wren?");
    await expect.poll(() => badgeCount(app)).toBe(2);

    await miloRow.click();
    await page.getByRole("main").getByText("Come over").waitFor();
    await expect.poll(() => badgeCount(app)).toBe(1);

    const club = server.createGroup(suki, [wren], "Book club");
    await atTop("Book club");
    server.renameGroup(suki, club, "Night readers");
    await atTop("Night readers");
    server.removeMember(suki, club, wren);
    await chatRow(page, "Night readers").waitFor({ state: "detached" });

    server.cutOff();
    await page.locator("[data-connected=false]").waitFor();
    server.say(suki, withSuki, "Are you there?");
    server.goOffline(milo);
    server.askFriendship(server.addPerson({ username: "ivy" }), wren);
    server.putBack();
    await chatRow(page, "Suki").getByLabel("1 unread").waitFor();
    await miloRow.getByText("Last seen").waitFor();
    await page.getByLabel("1 friend requests").waitFor();
    await expect.poll(() => badgeCount(app)).toBe(2);
  },
);

journey("what I do with a chat shows at once, and is undone when it is refused", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, suki, withMilo, withSuki, hikers } = await startAmongFriends(stage);
  const { page } = app;
  const [miloRow, sukiRow] = [chatRow(page, "Milo"), chatRow(page, "Suki")];
  const groupRow = chatRow(page, "Hikers");
  const pinned = chatRow(page, "Milo", "Pinned chats");
  const muted = groupRow.getByLabel("Muted until you unmute it");

  /** The server keeps its refusal back until the returned function is called. */
  function refuseNext(target: Target, message: string) {
    server.answerOnce(target, 403, { error: "forbidden", message });
    const { release } = server.hold(target);
    return () => {
      release();
      return alert(page, message).waitFor();
    };
  }

  // Signing in loads the list twice, and what a load brings replaces what I am only trying.
  const loads = async () =>
    (await app.system.calls("conversations:list")).filter(({ answer }) => answer).length;
  await expect.poll(loads).toBeGreaterThan(1);
  await waitForLateAnswers(app);

  const refusePin = refuseNext("PUT /conversations/:id/pin", "No more pins.");
  await chooseFor(miloRow, "Pin chat");
  await pinned.waitFor();
  server.say(milo, withMilo, "Meanwhile");
  await pinned.getByLabel("1 unread").waitFor();
  await refusePin();
  await miloRow.getByLabel("1 unread").waitFor();
  await chooseFor(miloRow, "Pin chat");
  await expect.poll(() => server.conversationOf(withMilo, wren).pinnedAt).not.toBeNull();

  server.say(suki, hikers, "Boots on");
  await expect.poll(() => badgeCount(app)).toBe(2);
  const refuseMute = refuseNext("PUT /conversations/:id/mute", "Not this one.");
  await chooseFor(groupRow, "Mute group…", "Until I turn it back on");
  await muted.waitFor();
  await expect.poll(() => badgeCount(app)).toBe(1);
  await refuseMute();
  await muted.waitFor({ state: "detached" });
  await expect.poll(() => badgeCount(app)).toBe(2);

  server.say(suki, withSuki, "Seven, rather");
  await sukiRow.getByLabel("1 unread").waitFor();
  const refuseClose = refuseNext("PUT /conversations/:id/close", "It stays.");
  await chooseFor(sukiRow, "Close chat");
  await sukiRow.waitFor({ state: "detached" });
  await refuseClose();
  await sukiRow.getByLabel("1 unread").waitFor();
  await chooseFor(sukiRow, "Close chat");
  await expect.poll(() => server.conversationOf(withSuki, wren).closedAt).not.toBeNull();

  const refuseLeave = refuseNext("DELETE /conversations/:id/members/:who", "They need you.");
  await chooseFor(groupRow, "Leave group");
  await button(page, "Leave group").click();
  await refuseLeave();
  await groupRow.click();
  await chatHeading(page, "Hikers").waitFor();
  await chooseFor(groupRow, "Leave group");
  await button(page, "Leave group").click();
  await groupRow.waitFor({ state: "detached" });
  await chatHeading(page, "Hikers").waitFor({ state: "detached" });

  // The server has kept it all; a closed chat comes back with its next message.
  await app.system.reloadPage();
  await pinned.waitFor();
  expect(await chatRows(page).count()).toBe(0);
  server.say(suki, withSuki, "Or eight");
  await sukiRow.getByLabel("1 unread").waitFor();
});

for (const ending of ["signs out", "is signed out by the server"]) {
  journey(`the next person finds nothing of one who ${ending}`, async (stage) => {
    const { server } = stage;
    const { app, wren, milo, suki, withSuki } = await startAmongFriends(stage);
    const { page } = app;
    const ash = server.addPerson({ username: "ash" });

    server.setStatus(wren, { status: "away", statusText: "Gone fishing" });
    await page.getByText("Gone fishing").waitFor();
    await chatRow(page, "Milo").click();
    await page.getByRole("main").locator("textarea").fill("Half a thought");
    await page.getByRole("combobox", { name: "Find a friend or chat" }).fill("hik");
    await putWindow(app, "behind");
    server.say(suki, withSuki, "A secret");
    await expect.poll(() => notificationsOf(app)).toEqual(["Suki: A secret"]);
    await expect.poll(() => badgeCount(app)).toBe(1);

    // Her lists are on their way when she goes, and arrive after he has come.
    await waitForLateAnswers(app);
    const late = [server.hold("GET /conversations"), server.hold("GET /friends")];
    await putWindow(app, "in front");
    await Promise.all(late.map(({ arrived }) => arrived));
    if (ending === "signs out") await signOut(page);
    else server.endSessions(wren);
    await signInForm(page).waitFor();
    await expect.poll(() => notificationsOf(app)).toEqual([]);
    await expect.poll(() => badgeCount(app)).toBe(0);

    await signIn(page, ash);
    await heading(page, "Every glow starts with one friend").waitFor();
    for (const { release } of late) release();
    server.say(suki, withSuki, "Another secret");
    server.goOnline(milo);
    server.askFriendship(server.addPerson({ username: "ivy" }), ash);
    await page.getByLabel("1 friend requests").waitFor();

    await page.keyboard.press("Control+k");
    await page.getByRole("dialog", { name: "Jump to" }).waitFor();
    expect(await page.locator("body").ariaSnapshot()).not.toMatch(
      /wren|milo|suki|hik|fishing|secret|thought/i,
    );
    expect(await badgeCount(app)).toBe(0);
  });
}
