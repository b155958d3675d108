// The installed app and its real update client, against a feed on this machine.
import { expect } from "vitest";
import { CHECK_TIMEOUT_MS, installOnWindows, OFFLINE_SHOWN_MS } from "./support/installed";
import { expectAccessible, journey } from "./support/journey";
import type { RunningApp } from "./support/launch";
import { button, heading, sendDetails, signInForm } from "./support/steps";

const FIRST_CHECK_MS = 30_000;

const version = "90.1.0";
const INSTALL = [`Nimbro-${version}-setup.exe`, "--updated", "/S"];
const INSTALL_AND_RESTART = [...INSTALL, "--force-run"];

/** Waits until the main window is there, and the card is gone. */
async function opens(app: RunningApp): Promise<void> {
  const pages = async () => (await app.system.windows()).map(({ url }) => url.split("/").at(-1));
  await expect.poll(pages).toEqual(["index.html"]);
  await expect
    .poll(() => app.context.pages().map((page) => page.url()))
    .toEqual([expect.stringContaining("index.html")]);
  await signInForm(app.page).waitFor();
}

journey("an update is found at launch, downloaded and installed", async (stage) => {
  const { feed, start, startedInstaller, tries } = await installOnWindows(stage);
  feed.publish({ version });
  const finishDownload = feed.holdDownloads();
  const { app, letFeedAnswer } = await start();
  const card = app.page;

  await heading(card, "Checking for updates").waitFor();
  expect(await card.evaluate(() => "nimbro" in window)).toBe(false);
  await expectAccessible(card);
  await app.system.minimizeWindow();
  await app.startAgain();
  await expect.poll(app.system.windows).toMatchObject([{ minimized: false, focused: true }]);

  letFeedAnswer();
  await card.getByText(`Nimbro ${version} · 2.0 of 4.0 MB`).waitFor();
  const bar = card.getByRole("progressbar", { name: "Update download" });
  expect([await card.title(), await bar.getAttribute("value")]).toEqual([
    "Nimbro · Updating Nimbro",
    "50",
  ]);
  await expectAccessible(card);

  finishDownload();
  await app.ended;
  expect(startedInstaller()).toEqual(INSTALL_AND_RESTART);
  expect(tries()).toEqual({ version, tries: 1 });
});

for (const [what, release, complaint] of [
  ["an installer that was changed", { version, tampered: true }, "sha512 checksum mismatch"],
  ["somebody else's installer", { version, signedBy: "CN=Moth" }, "not signed by the application"],
  ["an older version", { version: "0.0.1" }, null],
] as const) {
  journey(`${what} is refused, and the app opens`, async (stage) => {
    const { feed, start, startedInstaller } = await installOnWindows(stage);
    feed.publish(release);
    const { app, letFeedAnswer } = await start();
    letFeedAnswer();
    await opens(app);

    const failure = /Update check failed: (.*)/.exec(app.output())?.[1] ?? null;
    expect(failure).toEqual(complaint && expect.stringContaining(complaint));
    await app.system.quit();
    await app.ended;
    expect(startedInstaller()).toBeNull();
    expect(stage.server.requestsTo("POST /errors")).toEqual([]);
  });
}

journey("a silent feed holds nobody up; its update is installed on quitting", async (stage) => {
  const { feed, start, startedInstaller } = await installOnWindows(stage);
  feed.publish({ version });
  const { app, letFeedAnswer } = await start();

  await app.system.skipWait(CHECK_TIMEOUT_MS);
  await heading(app.page, "Couldn’t check for updates").waitFor();
  await expectAccessible(app.page);
  await app.system.skipWait(OFFLINE_SHOWN_MS);
  await opens(app);

  letFeedAnswer();
  await app.system.skipWait(FIRST_CHECK_MS);
  await expect.poll(() => app.system.sent("updates:ready")).toContain(version);
  await app.system.quit();
  await app.ended;
  expect(startedInstaller()).toEqual(INSTALL);
});

journey("an app that is too old fetches its update, and restarts into it", async (stage) => {
  const { feed, start, startedInstaller } = await installOnWindows(stage);
  feed.publish({ version });
  stage.server.requireUpdate({ minVersion: version });
  // Started at login, it shows no card.
  const { app, letFeedAnswer } = await start("--hidden");
  await app.system.holdWait(FIRST_CHECK_MS);
  await app.system.startAgain([]);
  const { page } = app;

  await sendDetails(page, stage.server.addPerson({ username: "wren" }));
  await page.getByText("Nimbro is also downloading the update itself.").waitFor();
  letFeedAnswer();
  const restart = button(page, `Restart to update (${version})`);
  await restart.waitFor();
  // The window may be gone before the press is over.
  await restart.click().catch(() => {});
  await app.ended;
  expect(startedInstaller()).toEqual(INSTALL_AND_RESTART);
});
