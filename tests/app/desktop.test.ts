import { expect } from "vitest";
import { changeSettings } from "./support/bridge";
import { journey } from "./support/journey";
import type { RunningApp } from "./support/launch";
import { listenToSounds } from "./support/sounds";
import { arrive, signInForm, startAsWren } from "./support/steps";

/** How long the host waits for a page that does not answer its goodbye. */
const GOODBYE_MS = 2500;

const IN_FRONT = [{ id: 1, visible: true, focused: true, minimized: false }];
const HIDDEN = [{ id: 1, visible: false }];

const linksTaken = async ({ system }: RunningApp) =>
  (await system.calls("links:take")).flatMap(({ answer }) => answer ?? []);

journey("a second start hands over its link, brings the window back and ends", async (stage) => {
  const app = await stage.start({ args: ["nimbro://i/milo-123456"] });
  const { system } = app;
  const friend = { kind: "friend", code: "milo-123456" };
  await expect.poll(() => linksTaken(app)).toEqual([friend]);

  await system.closeWindow();
  expect(await app.startAgain("nimbro://c/AbCdEf12")).toBe(0);
  await expect
    .poll(() => linksTaken(app))
    .toEqual([friend, { kind: "constellation", code: "AbCdEf12" }]);
  expect(await system.windows()).toMatchObject(IN_FRONT);

  await system.minimizeWindow();
  expect(await app.startAgain()).toBe(0);
  await expect.poll(() => system.windows()).toMatchObject(IN_FRONT);
});

journey("the window closes to the tray, and the tray quits with a goodbye", async (stage) => {
  const sounds = listenToSounds();
  const { app, wren } = await startAsWren(stage, { platform: "win32", before: sounds.before });
  const { system } = app;

  await system.closeWindow();
  expect(await system.windows()).toMatchObject(HIDDEN);
  await system.pressTray();
  expect(await system.windows()).toMatchObject(IN_FRONT);
  await arrive(app.page, wren);

  await system.holdWait(GOODBYE_MS);
  await system.chooseInTray("Quit Nimbro");
  await app.ended;
  expect(sounds.ended).toContainEqual(expect.stringContaining("goodbye-soft"));
});

journey("without the tray, closing quits, even when the page has crashed", async (stage) => {
  const app = await stage.start();
  const { system } = app;
  await changeSettings(app.page, { closeToTray: false });
  expect(await system.trays()).toEqual([]);
  await system.crashPage();
  await expect.poll(() => system.windows()).toMatchObject([{ crashed: true }]);

  await system.holdWait(GOODBYE_MS);
  await system.closeWindow();
  expect(await system.windows()).toMatchObject(HIDDEN);
  expect(await system.skipWait(GOODBYE_MS)).toBe(1);
  await app.ended;
});

journey("on macOS the dock and links bring a closed window back", async (stage) => {
  const app = await stage.start({ platform: "darwin" });
  const { system } = app;
  await signInForm(app.page).waitFor();
  await changeSettings(app.page, { closeToTray: false });

  await system.closeWindow();
  expect(await system.windows()).toMatchObject(HIDDEN);
  await system.pressDock();
  expect(await system.windows()).toMatchObject(IN_FRONT);

  await system.closeWindow();
  await system.openLink("nimbro://c/AbCdEf12");
  await expect.poll(() => linksTaken(app)).toEqual([{ kind: "constellation", code: "AbCdEf12" }]);
  expect(await system.windows()).toMatchObject(IN_FRONT);

  // Nobody is signed in, so the page lets the app go at once.
  await system.holdWait(GOODBYE_MS);
  await system.chooseInMenu("Quit Nimbro");
  await app.ended;
});
