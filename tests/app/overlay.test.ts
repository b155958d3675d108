import type { Page } from "playwright-core";
import { expect } from "vitest";
import { callJourney, callPanel, expectDevices } from "./support/calls";
import { expectAccessible, journey } from "./support/journey";
import type { RunningApp } from "./support/launch";
import { notificationsOf, putWindow, startAmongFriends } from "./support/mainScreen";
import { button, signIn, signInForm, signOut } from "./support/steps";
import { holdNext, lookForGames } from "./support/waits";

const GAME = "GW2-64.exe";
const OPEN_KEY = "Shift+`";

/** The game comes to the front, and the overlay over it. */
async function play(app: RunningApp) {
  const handle = await app.system.startProgram(GAME, "Guild Wars 2");
  await lookForGames(app);
  const overlay = await app.overlayPage();
  await overlay.getByRole("main").waitFor({ state: "attached" });
  return { overlay, handle };
}

const overlayWindow = async ({ system }: RunningApp) =>
  (await system.windows()).find(({ url }) => url.endsWith("#overlay"));

const toasts = (overlay: Page) =>
  overlay.getByRole("list", { name: "Notifications" }).getByRole("listitem");

const chat = (overlay: Page, title: string) =>
  overlay.getByRole("region", { name: `Chat: ${title}` });

const chats = (overlay: Page) => overlay.getByRole("region", { name: "Your chats" });

journey("over a game I see who writes, and answer without leaving it", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, suki, withMilo, withSuki } = await startAmongFriends(stage, {
    platform: "win32",
  });
  const { system } = app;
  const { overlay } = await play(app);
  const beneath = { visible: true, letsMouseThrough: true, focused: false };
  expect(await overlayWindow(app)).toMatchObject(beneath);

  const endToast = await holdNext(overlay, "toast");
  server.say(milo, withMilo, "Are you winning?");
  await toasts(overlay)
    .filter({ hasText: "Are you winning?" })
    .getByText(`${OPEN_KEY} to reply`)
    .waitFor();
  expect(await notificationsOf(app)).toEqual([]);

  await system.pressGlobalKey(OPEN_KEY);
  await overlay.getByText("Playing Guild Wars 2").waitFor();
  const box = chat(overlay, "Milo").getByLabel("Message Milo");
  await box.fill("Almost");
  await box.press("Enter");
  await chat(overlay, "Milo").getByText("Almost").waitFor();
  expect(server.conversationOf(withMilo, milo)).toMatchObject({ unreadCount: 1 });
  await expect.poll(() => server.conversationOf(withMilo, wren)).toMatchObject({ unreadCount: 0 });
  await expectAccessible(overlay);

  await endToast();
  await holdNext(overlay, "toast");
  server.say(suki, withSuki, "Dinner!");
  await toasts(overlay).filter({ hasText: "Dinner!" }).getByText("Open chat").click();
  await chat(overlay, "Suki").getByText("Dinner!").waitFor();
  await overlay.keyboard.press("Escape");
  await chat(overlay, "Suki").waitFor({ state: "detached" });
  expect(await overlayWindow(app)).toMatchObject(beneath);

  // Elsewhere, the system shows what comes.
  await system.startProgram("notes.exe", "Notes", { x: 0, y: 0, width: 600, height: 400 });
  await expect.poll(() => overlayWindow(app)).toMatchObject({ visible: false });
  server.say(milo, withMilo, "Good game");
  await expect.poll(() => notificationsOf(app)).toEqual(["Milo: Good game"]);

  await system.endProgram(GAME);
  await lookForGames(app);
  await expect.poll(() => overlayWindow(app)).toBeUndefined();
});

callJourney("a call is answered, muted, shown the game and left from over it", async (stage) => {
  const { server } = stage;
  const { app, milo, withMilo } = await startAmongFriends(stage, { platform: "win32" });
  const { page, system } = app;
  const { overlay, handle } = await play(app);
  await system.setCaptureSources([{ id: `window:${handle}:0`, name: "Guild Wars 2" }]);

  const call = server.startCall(milo, withMilo);
  await toasts(overlay).getByText(`${OPEN_KEY} to answer`).waitFor();
  await system.pressGlobalKey(OPEN_KEY);
  await button(overlay, "Answer").click();
  await server.seatInCall(call, milo);
  await button(overlay, "Mute").click();
  await button(overlay, "Unmute").waitFor();
  await expectDevices(page, "audio, muted");
  await button(overlay, "Share this game").click();
  await overlay.getByText("You're sharing your screen.").waitFor();
  await expectAccessible(overlay);

  await system.pressGlobalKey(OPEN_KEY);
  await overlay.getByText("You're muted").waitFor();
  await system.pressGlobalKey("Shift+M");
  await overlay.getByText("You're muted").waitFor({ state: "detached" });
  await system.pressGlobalKey(OPEN_KEY);
  await button(overlay, "Leave call").click();
  await overlay.getByText("You're not in a call.").waitFor();
  await callPanel(page).waitFor({ state: "detached" });
  await expectDevices(page);
});

journey("the next person finds nothing of the last one over the game", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, withMilo } = await startAmongFriends(stage, { platform: "win32" });
  const { page, system } = app;
  const ivy = server.addPerson({ username: "ivy", displayName: "Ivy" });

  async function writeOverGame(title: string) {
    const overlay = await app.overlayPage();
    await expect.poll(() => overlayWindow(app)).toMatchObject({ visible: true });
    await system.pressGlobalKey(OPEN_KEY);
    await chats(overlay).getByRole("button", { name: title }).click();
    await chat(overlay, title).getByLabel(`Message ${title}`).fill("Not for other eyes");
  }

  async function expectNothing() {
    await expect.poll(() => overlayWindow(app)).toBeUndefined();
    await signIn(page, ivy);
    await system.bringForward(GAME);
    const overlay = await app.overlayPage();
    await expect.poll(() => overlayWindow(app)).toMatchObject({ visible: true });
    await system.pressGlobalKey(OPEN_KEY);
    await overlay.getByText("No chats yet.").waitFor();
    await putWindow(app, "in front");
    await signOut(page);
  }

  await play(app);
  await writeOverGame("Milo");
  await putWindow(app, "in front");
  await signOut(page);
  await expectNothing();

  await signIn(page, wren);
  await system.bringForward(GAME);
  await writeOverGame("Milo");
  server.endSessions(wren);
  await signInForm(page).waitFor();
  server.say(milo, withMilo, "Still there?");
  await expectNothing();
});
