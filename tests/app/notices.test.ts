// What the app and its team tell people unasked.
import { expect } from "vitest";
import { callJourney, callPanel } from "./support/calls";
import { openChat } from "./support/conversation";
import { installOnWindows } from "./support/installed";
import { expectAccessible, journey } from "./support/journey";
import { putWindow, startAmongFriends } from "./support/mainScreen";
import { button, signIn, signOut, startAs, status } from "./support/steps";
import { holdNext, lookForGames } from "./support/waits";

const UPDATE_CHECK_MS = 30_000;

journey(
  "of several bars one shows, over the chat, and what was put off stays away",
  async (stage) => {
    const { server } = stage;
    const wren = server.addPerson({ username: "wren", emailVerified: false });
    const milo = server.addPerson({ username: "milo", displayName: "Milo" });
    server.addChat({ members: [wren, milo], messages: [[milo, "Bread is out"]] });
    const app = await startAs(stage, wren, { platform: "win32" });
    const { page, system } = app;
    const email = status(page, "Confirm your email");
    await email.waitFor();

    server.announce("Lanterns tonight", { linkUrl: "https://nimbro.example/lanterns" });
    const news = status(page, "Lanterns tonight");
    await news.waitFor();
    await email.waitFor({ state: "hidden" });
    await openChat(page, "Milo");
    const sideOfCall = async () => (await button(page, "Start voice call").boundingBox())?.x;
    const side = await sideOfCall();
    await expectAccessible(page);
    await news.getByRole("link", { name: "Learn more" }).click();
    await expect.poll(system.openedOutside).toEqual(["https://nimbro.example/lanterns"]);

    await button(page, "Dismiss").click();
    await button(page, "Resend link").click();
    await status(page, `Sent! Check ${wren.email} for the link.`).waitFor();
    await expectAccessible(page);
    server.announce(null);
    await button(page, "Later").click();
    await email.waitFor({ state: "detached" });
    expect(await sideOfCall()).toBe(side);

    server.announce("Lanterns again");
    const { page: next } = await stage.restart(app, { platform: "win32" });
    await status(next, "Lanterns again").waitFor();
    await button(next, "Dismiss").click();
    expect(await button(next, "Resend link").count()).toBe(0);
  },
);

journey("the team's words wait for an answer, one after the other", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAmongFriends(stage);
  const { page } = app;
  const box = page.getByRole("alertdialog");
  server.sendNotice(wren, "Mind your words");
  const question = server.sendNotice(wren, "How was the walk?", {
    kind: "message",
    allowReply: true,
  });

  await box.getByText("Mind your words").waitFor();
  await expectAccessible(page);
  await page.keyboard.press("Escape");
  await page.mouse.click(4, 4);
  // The second half is not for the next notice.
  await button(page, "I understand").dblclick();
  await box.getByText("How was the walk?").waitFor();
  await expectAccessible(page);

  const path = `POST /notices/${question.id}/reply` as const;
  server.answerOnce(path, 500, { error: "oops", message: "Not now." });
  await box.getByRole("textbox").fill("  Wet, but warm ");
  await button(page, "Send reply").click();
  await box.getByText("That didn't send.").waitFor();
  await button(page, "Send reply").click();
  await box.waitFor({ state: "detached" });
  expect(server.replies).toEqual([{ by: "wren", noticeId: question.id, body: "Wet, but warm" }]);

  await signOut(page);
  await signIn(page, wren);
  expect(await box.count()).toBe(0);
});

journey("the first game is told of when its player comes back to the window", async (stage) => {
  const { app } = await startAmongFriends(stage, { platform: "win32" });
  const { page, system } = app;
  await putWindow(app, "behind");
  await system.startProgram("GW2-64.exe", "Guild Wars 2");
  await lookForGames(app);
  await page.getByRole("img", { name: "What friends see: Playing Guild Wars 2" }).waitFor();
  const notice = status(page, "Your friends can now see you're playing Guild Wars 2.");
  expect(await notice.count()).toBe(0);

  await holdNext(page, "gameNotice");
  await putWindow(app, "in front");
  await notice.waitFor();
});

callJourney("an update waits for the end of a call, and restarts into it", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const milo = server.addPerson({ username: "milo", displayName: "Milo" });
  server.addChat({ members: [wren, milo], messages: [[milo, "Bread is out"]] });
  const { feed, start, startedInstaller } = await installOnWindows(stage);
  // Started at login, it shows no card.
  const { app, letFeedAnswer } = await start("--hidden");
  await app.system.holdWait(UPDATE_CHECK_MS);
  letFeedAnswer();
  await app.system.startAgain([]);
  const { page, system } = app;
  await signIn(page, wren);
  await openChat(page, "Milo");
  await button(page, "Start voice call").click();
  await callPanel(page).getByText("Calling Milo…").waitFor();

  feed.publish({ version: "90.1.0" });
  await system.skipWait(UPDATE_CHECK_MS);
  await status(page, "A new version of Nimbro is ready (90.1.0)").waitFor();
  expect(await button(page, "Restart after your call").isDisabled()).toBe(true);
  await expectAccessible(page);
  await button(page, "Cancel call").click();
  // The window may be gone before the press is over.
  await button(page, "Restart to update")
    .click()
    .catch(() => {});
  await app.ended;
  expect(startedInstaller()).toContain("--force-run");
});
