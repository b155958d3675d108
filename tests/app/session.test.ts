/*
 * Follows a session through everything that may end it or must not: restarts, reloads, crashes,
 * lost networks, a missing keyring and the server's own word. Each journey compares three places,
 * the page, the server's tokens and sockets, and the session file in the data folder. Several hold
 * an answer back and release it after the user has moved on, to show that a late answer can't undo
 * what was done since.
 */
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { BrowserContext, Page } from "playwright-core";
import { expect } from "vitest";
import type { Nimbro } from "../../bridge/contract";
import { listenToEvents } from "./support/bridge";
import { crashAndReturn } from "./support/crashes";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import {
  arrive,
  button,
  expectFocusOn,
  nameField,
  passwordField,
  sendDetails,
  signIn,
  signInForm,
  signOut,
  startAsWren,
  status,
} from "./support/steps";
import { holdNext, waitForLateAnswers } from "./support/waits";

declare const nimbro: Nimbro;

const offlineScreen = (page: Page) => page.getByRole("alertdialog", { name: "Can't reach Nimbro" });

/** The browser only tells of a change. */
async function tellOfNetwork(context: BrowserContext): Promise<void> {
  // Cutting the server off leaves the browser's own idea of the network untouched, so no event
  // would come from putting it back. Going offline and online again produces one.
  await context.setOffline(true);
  await context.setOffline(false);
}

const storesToken = (dataFolder: string) => existsSync(join(dataFolder, "session.dat"));

/**
 * Looks through all subfolders and compares raw bytes, so the text is found in binary files too.
 */
const filesWith = (text: string, folder: string) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name))
    .filter((file) => readFileSync(file).includes(text));

journey("who stays signed in is there after each restart, until they sign out", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const first = await stage.start();
  await signIn(first.page, wren);
  const [token = ""] = server.tokensOf(wren);
  expect(JSON.stringify(await first.system.calls()), "what the page was told").not.toContain(token);
  // Stopped first, so that the search sees the folder as the app leaves it. The token may be in no
  // file as plain text, yet the next start still has to get in with what was stored.
  await first.stop();
  expect(filesWith(token, stage.dataFolder())).toEqual([]);

  // A start without a network can't ask who this is, and goes on by itself once it can.
  server.cutOff();
  const { page, context } = await stage.start();
  await offlineScreen(page).waitFor();
  server.putBack();
  await tellOfNetwork(context);
  await arrive(page, wren);

  await signOut(page);
  expect(server.tokensOf(wren)).toEqual([]);
  expect(storesToken(stage.dataFolder())).toBe(false);
});

journey("another account can be used while the saved one can't be reached", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  server.cutOff();
  const app = await stage.start({ signedIn: wren });
  await offlineScreen(app.page).waitFor();
  await expectAccessibleDayAndNight(app);

  // Earlier questions have to be answered first, or the hold could catch one of them in place of
  // the one that the returning network sets off.
  await waitForLateAnswers(app);
  const late = server.hold("GET /auth/me");
  server.putBack();
  await tellOfNetwork(app.context);
  await late.arrived;
  await button(app.page, "Use another account").click();
  // The form has to be there before the release: the answer for Wren then comes too late.
  await expectFocusOn(nameField(app.page));
  late.release();

  // Nobody has signed in instead, so the next start is still Wren's.
  const next = await stage.restart(app);
  await arrive(next.page, wren);
});

journey("who does not stay outlasts a reload and a crash, but no restart", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const app = await stage.start();
  await signIn(app.page, wren, { keep: false });

  await app.system.reloadPage();
  await arrive(app.page, wren);

  await arrive(await crashAndReturn(app), wren);
  // One connection and not two: the crashed page's own must not linger beside the new one.
  await expect.poll(() => server.socketCount(wren)).toBe(1);

  // Counted from when the old app is gone: it was still loading the main screen.
  let asked = 0;
  // The callback runs between the two apps, so the slice below holds only what the new one asked.
  // It must ask nothing, since nothing was kept that it could ask with.
  const again = await stage.restart(app, { before: () => (asked = server.requests.length) });
  await signInForm(again.page).waitFor();
  expect(server.requests.slice(asked)).toEqual([]);
});

journey("without a keyring nobody is stored, and whoever was is forgotten", async (stage) => {
  const { app: first } = await startAsWren(stage);
  const milo = stage.server.addPerson({ username: "milo" });

  // Electron reports basic_text on Linux when it finds no keyring; what it encrypts then has only
  // a fixed password to protect it. That Milo meets the form at all shows that Wren's stored
  // session was dropped.
  const app = await stage.restart(first, { before: (system) => system.setKeyring("basic_text") });
  await signIn(app.page, milo);
  expect(storesToken(stage.dataFolder())).toBe(false);
});

journey("a session that the server ends leads back to the form", async (stage) => {
  const { server } = stage;
  const { app, wren } = await startAsWren(stage);
  const { page } = app;

  server.endSessions(wren);
  await signInForm(page).waitFor();
  expect(storesToken(stage.dataFolder())).toBe(false);

  // Without a word this time: the next handshake finds out.
  await signIn(page, wren);
  // Revoking tells the app nothing. Dropping the connection makes it come back with the dead
  // token, and that handshake is refused.
  server.revokeTokens(wren);
  server.dropSockets();
  await signInForm(page).waitFor();

  // And before there is a main screen to hear of it.
  const events = await listenToEvents(page);
  // Held before the details are sent, so that the session can end while the welcome still covers
  // the place of the main screen.
  const land = await holdNext(page, "takeoff");
  await sendDetails(page, wren);
  const takeoff = status(page, "Welcome back, Wren");
  await takeoff.waitFor();
  // Without a connection there would be nobody to tell that the session has ended.
  await expect.poll(() => server.socketCount(wren)).toBe(1);
  server.endSessions(wren);
  await expect.poll(events).toContainEqual({ type: "session:expired" });
  await land();
  await takeoff.waitFor({ state: "detached" });
  await signInForm(page).waitFor();
  // The form has to be ready for another try: the focus is in the name, and the old password is
  // gone.
  await nameField(page).and(page.locator(":focus")).waitFor();
  expect(await passwordField(page).inputValue()).toBe("");
});

journey("a late refusal of an old session leaves the new one alone", async (stage) => {
  const { server } = stage;
  const { app } = await startAsWren(stage);
  const milo = server.addPerson({ username: "milo" });

  // With no other question under way, both the refusal and the hold fall on the call made below.
  await waitForLateAnswers(app);
  // Only this request is refused: one of the main screen's would end the session by itself.
  server.answerOnce("GET /auth/me", 401, { error: "unauthorized", message: "Log in again." });
  const refusal = server.hold("GET /auth/me");
  // Not awaited yet, because the answer is held: waiting here would never end.
  const asked = app.page.evaluate(() => nimbro.auth.me());
  await refusal.arrived;
  await signOut(app.page);
  await sendDetails(app.page, milo);
  await expect.poll(() => server.socketCount(milo)).toBe(1);

  refusal.release();
  // The refusal still reaches whoever asked, as null, but Milo's page, stored session and
  // connection have to outlast it.
  expect(await asked).toBeNull();
  await arrive(app.page, milo);
  expect(storesToken(stage.dataFolder())).toBe(true);
  expect(server.socketCount(milo)).toBe(1);
});
