// The server turns the whole app away: for a pause, or for being too old.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { arrive, button, sendDetails, signIn, startAsWren, status } from "./support/steps";

/**
 * The length of the app's wait between two checks, by which skipWait and holdWait are told what to
 * skip or hold.
 */
const CHECK_MS = 30_000;

const pausedScreen = (page: Page) => page.getByRole("alertdialog", { name: "Nimbro is paused" });
const updateScreen = (page: Page) =>
  page.getByRole("alertdialog", { name: "Please update Nimbro" });

journey("a pause ends by itself, and even who did not stay is still signed in", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const app = await stage.start();
  await signIn(app.page, wren, { keep: false });
  const paused = pausedScreen(app.page);

  server.pause("Back at noon.");
  await paused.getByText("Back at noon.").waitFor();
  // The pause has to close her connection as well, not just cover the screen.
  await expect.poll(() => server.socketCount(wren)).toBe(0);

  // The new words tell the two answers apart: they can appear only if pressing the button has
  // really asked again.
  server.pause("Back at one.");
  await button(app.page, "Try again now").click();
  await paused.getByText("Still paused.").waitFor();
  await paused.getByText("Back at one.").waitFor();
  await expectAccessibleDayAndNight(app);

  // Resumed first, because a check that ran before this would merely find the pause again.
  server.resume();
  await app.system.skipWait(CHECK_MS);
  await arrive(app.page, wren);
});

journey("a pause meets a sign-in, and later a start", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  server.pause();
  const first = await stage.start();

  // The form can still be used at this point; it is the answer to the sign-in that brings up the
  // pause.
  await sendDetails(first.page, wren);
  await pausedScreen(first.page).waitFor();
  server.resume();
  // The end of the pause loads the page anew. Both run together so that the load is already
  // awaited when the skipped wait sets it off. Her details are gone with the old page, so she
  // signs in from the beginning.
  await Promise.all([first.page.waitForEvent("load"), first.system.skipWait(CHECK_MS)]);
  await signIn(first.page, wren);

  server.pause();
  const { page, system } = await stage.restart(first);
  await pausedScreen(page).waitFor();
  // With the automatic check held, only the button can end this pause.
  await system.holdWait(CHECK_MS);
  server.resume();
  await button(page, "Try again now").click();
  await arrive(page, wren);
});

journey("a link pressed just before a pause, or in it, opens afterwards", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const { page, system } = app;
  const question = (name: string) =>
    page.getByRole("dialog", { name: `Add ${name} as a friend?`, exact: true });

  async function openLinkOf(username: string): Promise<string> {
    const { friendLink, displayName } = server.addPerson({ username });
    await system.openLink(`nimbro://i/${friendLink}`);
    // Goes on only when the app has taken this very code. Otherwise the pause could begin or end
    // before the link got in, and the journey would test another order than it says.
    await expect
      .poll(() => system.calls("links:take"))
      .toContainEqual(expect.objectContaining({ answer: { kind: "friend", code: friendLink } }));
    return displayName;
  }
  async function startPause(): Promise<void> {
    server.pause();
    await pausedScreen(page).waitFor();
  }
  async function endPause(): Promise<void> {
    server.resume();
    await system.skipWait(CHECK_MS);
    await arrive(page, wren);
  }

  // This question is already open when the pause comes, and has to return without another press.
  // The second link arrives while the pause is on, and its question may appear only afterwards.
  const milo = await openLinkOf("milo");
  await question(milo).waitFor();
  await startPause();
  await endPause();
  await question(milo).waitFor();

  await startPause();
  const suki = await openLinkOf("suki");
  await endPause();
  await question(suki).waitFor();
});

journey("a pause that is not described looks like a dropped line", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);

  // One answer says no more than that there is a pause, without the rest of a description. The
  // push makes the app ask at once; later questions get the server's real answer.
  server.answerOnce("GET /status", 200, { paused: true });
  server.push(wren, "server:paused");
  await status(app.page, "Reconnecting to Nimbro…").waitFor();

  // The next check is due only once the answer to the last one is in.
  await expect
    .poll(async () => {
      await app.system.skipWait(CHECK_MS);
      return server.handshakes.length;
    })
    .toBe(2);
  // The first handshake was that of the start and the second is the return. More than one question
  // shows that the app asked again after the odd answer.
  expect(server.requestsTo("GET /status").length).toBeGreaterThan(1);
  await arrive(app.page, wren);
});

journey("an app that is too old says so wherever it learns it", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const downloadUrl = "https://get.nimbro.example/latest";

  server.requireUpdate({ minVersion: "9.1.0", message: "Calls have changed.", downloadUrl });
  const screen = updateScreen(app.page);
  await screen.getByText("Calls have changed.").waitFor();
  await screen.getByText("You need version 9.1.0 or newer.").waitFor();
  await expectAccessibleDayAndNight(app);
  await screen.getByRole("link", { name: "Download the update" }).click();
  await expect.poll(() => app.system.openedOutside()).toEqual([downloadUrl]);

  // At the next start, and with a download from somebody else's site.
  server.requireUpdate({ downloadUrl: "https://not-nimbro.example/latest" });
  // The foreign address ends in the same letters as the real one, so comparing endings alone would
  // let it through. The app opens its own download page instead, whereas the subdomain above was
  // accepted.
  const { page, system } = await stage.restart(app);
  await updateScreen(page).getByRole("link", { name: "Download the update" }).click();
  await expect.poll(() => system.openedOutside()).toEqual(["https://nimbro.example/download"]);

  // Another computer has no saved session, so here the app learns of it from the answer to the
  // sign-in.
  const atWork = await stage.start({ computer: "work" });
  await sendDetails(atWork.page, wren);
  await updateScreen(atWork.page).waitFor();
});
