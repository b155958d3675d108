import { expect } from "vitest";
import type { Nimbro } from "../../bridge/contract";
import { changeSettings, listenToEvents } from "./support/bridge";
import { seePictures } from "./support/calls";
import { crashAndReturn, crashAndStay } from "./support/crashes";
import { journey } from "./support/journey";
import type { RunningApp } from "./support/launch";
import { listenToSounds } from "./support/sounds";
import { arrive, signInForm, signOut, startAsWren } from "./support/steps";
import { GOODBYE_MS, holdNext } from "./support/waits";

declare const nimbro: Nimbro;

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
  await holdNext(app.page, "soundOverdue");
  await system.chooseInTray("Quit Nimbro");
  await app.ended;
  expect(sounds.ended).toContainEqual(expect.stringContaining("goodbye-soft"));
});

journey("without the tray, closing quits, even when the page has crashed", async (stage) => {
  const app = await stage.start();
  const { system } = app;
  await changeSettings(app.page, { closeToTray: false });
  expect(await system.trays()).toEqual([]);
  await crashAndReturn(app);
  await crashAndStay(app);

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

journey("a task of the jump list starts the app, or brings it back", async (stage) => {
  const app = await stage.start({ platform: "win32", args: ["--nimbro-task=quiet-hours"] });
  const { page, system } = app;
  const take = () => page.evaluate(() => nimbro.shortcuts.take());
  expect([await take(), await take()]).toEqual(["quiet-hours", null]);

  const events = await listenToEvents(page);
  await system.closeWindow();
  await system.chooseInJumpList("Set status: Away");
  await expect.poll(events).toContainEqual({ type: "shortcut", action: "status:away" });
  expect(await system.windows()).toMatchObject(IN_FRONT);
  expect(await take()).toBe("status:away");
});

journey("notifications are answered and pressed, and go with the sign-out", async (stage) => {
  const { app, wren } = await startAsWren(stage, { platform: "darwin" });
  const { page, system } = app;
  const milo = stage.server.addPerson({ username: "milo" });
  const { id: chat } = stage.server.addChat({ members: [wren, milo] });
  const events = await listenToEvents(page);
  const titles = async () => (await system.notifications()).map(({ title }) => title);

  await system.closeWindow();
  await page.evaluate((chat) => {
    const plain = { conversationId: null, body: "", icon: null };
    nimbro.notifications.show({ ...plain, key: chat, conversationId: chat, title: "Milo" });
    nimbro.notifications.show({ ...plain, key: "online:ivy", title: "Ivy is online" });
    nimbro.notifications.show({ ...plain, key: "request:ash", title: "Ash" });
    nimbro.notifications.badge(3, null);
  }, chat);
  await expect.poll(() => system.badge()).toMatchObject({ dock: "3" });

  await system.replyToNotification("Milo", "On my way ");
  await expect
    .poll(events)
    .toEqual(
      expect.arrayContaining([
        expect.objectContaining({ message: expect.objectContaining({ body: "On my way" }) }),
        expect.objectContaining({ type: "conversation:unread", conversationId: chat }),
      ]),
    );
  expect(await system.windows()).toMatchObject(HIDDEN);

  await system.pressNotification("Ivy is online");
  await expect
    .poll(events)
    .toContainEqual({ type: "notification:click", key: "online:ivy", conversationId: null });
  expect(await system.windows()).toMatchObject(IN_FRONT);

  expect(await titles()).toContain("Ash");
  await signOut(page);
  await expect.poll(titles).not.toContain("Ash");
  expect(await system.badge()).toMatchObject({ dock: "" });
});

journey("a page captures what the person picked, once, until it closes", async (stage) => {
  const { page, system } = await stage.start({ platform: "win32" });
  const seen = await page.evaluateHandle(async () => {
    const share = () => navigator.mediaDevices.getDisplayMedia({ audio: true });
    const window = (await nimbro.calls.screenSources()).find(({ kind }) => kind === "window");
    await nimbro.calls.chooseScreen(window?.id ?? "", true);
    const srcObject = await share();
    const ended: string[] = [];
    for (const track of srcObject.getTracks()) track.onended = () => ended.push(track.kind);
    const video = Object.assign(document.createElement("video"), { srcObject, muted: true });
    document.body.append(video);
    await video.play();
    return { name: window?.name ?? "", again: await share().catch(({ name }) => name), ended };
  });
  const { name, again, ended } = await seen.jsonValue();
  expect([again, ended]).toEqual(["NotAllowedError", []]);
  expect(await system.captures()).toEqual([{ name, sound: true }]);
  await seePictures(page, 1);

  await system.closeCaptureSource(name);
  await expect.poll(async () => (await seen.jsonValue()).ended.sort()).toEqual(["audio", "video"]);
});
