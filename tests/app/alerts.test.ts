// Sounds and desktop notifications, and the ways from the desktop back to the screen.
import { setTimeout as sleep } from "node:timers/promises";
import { expect } from "vitest";
import type { NotificationRequest } from "../../bridge/records/NotificationRequest";
import { type Journey, journey } from "./support/journey";
import {
  chatHeading,
  chatRow,
  chooseFor,
  notificationsOf,
  putWindow,
  startAmongFriends,
} from "./support/mainScreen";
import { listenToSounds } from "./support/sounds";
import { heading, status } from "./support/steps";
import { holdNext } from "./support/waits";

/** Longer than the time in which a sound does not repeat, so that no step hides the next. */
const AFTERMATH_MS = 900;
const HOUR_MS = 3_600_000;

/**
 * These are the names that remain once soFar has cut the folder, the eight-character suffix and
 * the ending from a sound's address.
 */
const [LOGIN, MESSAGE] = ["login-duskwing", "msg-mmhm"];
const [FRIEND_REQUEST, FRIEND_ONLINE] = ["night-breeze", "hollow-wood"];

/**
 * Starts the scene with the listener in place and returns it with two checks. The expected record
 * in `all` grows and is never reset, so each check compares the full history since the start, and
 * a stray alert from an earlier step still fails a later one.
 */
async function startListening(stage: Journey) {
  const { started, before } = listenToSounds();
  const scene = await startAmongFriends(stage, { before });
  const all = { sounds: [] as string[], notifications: [] as string[] };

  // The first half of the pattern is greedy and takes the address up to its last slash, the second
  // takes a dash, eight characters and ".ogg" at the end. So "/assets/login-duskwing-AbCd1234.ogg"
  // becomes "login-duskwing". The g flag is needed, or just the folder would go.
  const soFar = async () => ({
    sounds: started.map((address) => address.replace(/^.*\/|-[\w-]{8}\.ogg$/g, "")),
    notifications: (await scene.app.system.calls("notifications:show")).map(({ args }) => {
      const { title, body } = args[0] as NotificationRequest;
      return `${title}: ${body}`;
    }),
  });

  /** Since the last look there was this, and nothing else. */
  async function expectAlert(sound: string | null, notification?: string) {
    // Null or a left-out notification adds nothing, so the record must then stay as it was.
    if (sound) all.sounds.push(sound);
    if (notification) all.notifications.push(notification);
    // The poll waits for an alert that is still on its way. For silence it passes at once, and the
    // second look after the pause does the work: it catches alerts that come late or twice.
    await expect.poll(soFar).toEqual(all);
    await sleep(AFTERMATH_MS);
    expect(await soFar()).toEqual(all);
  }

  // The login sound is taken into the record here, so a journey begins with a known history and
  // its first check is about its own step.
  await expectAlert(LOGIN);
  return { ...scene, expectAlert, expectSilence: () => expectAlert(null) };
}

journey(
  "a message is heard unless I am reading it, and shown while I am elsewhere",
  async (stage) => {
    const { server } = stage;
    const { app, wren, milo, suki, withMilo, withSuki, hikers, expectAlert, expectSilence } =
      await startListening(stage);
    const { page, system } = app;
    const groupRow = chatRow(page, "Hikers");

    // No chat with Suki is open yet, so her message is heard. The window is in front, so nothing
    // goes to the desktop.
    server.say(suki, withSuki, "Still on?");
    await expectAlert(MESSAGE);
    await chatRow(page, "Milo").click();
    await chatHeading(page, "Milo").waitFor();
    server.say(milo, withMilo, "Look at this");
    // Silence means something only once the message has arrived, so its text must be on the screen
    // first.
    await page.getByRole("main").getByText("Look at this").waitFor();
    await expectSilence();

    await chooseFor(groupRow, "Mute group…", "For 1 hour");
    // The server must know of the mute before the group speaks, or the silence below would depend
    // on which came first.
    await expect.poll(() => server.conversationOf(hikers, wren).mutedUntil).not.toBeNull();
    await putWindow(app, "behind");
    server.say(milo, withMilo, "Hello?");
    await expectAlert(MESSAGE, "Milo: Hello?");
    server.say(milo, withMilo, "**Anybody** home?");
    // The body loses its asterisks and counts what came before it from the same chat: "Hello?"
    // makes the +1. "Look at this" was read on the screen and is not counted.
    await expectAlert(MESSAGE, "Milo: Anybody home? · +1 more");

    // Two kinds of silence in one look: her own words from another device, and a muted group. The
    // group's row is waited for because its message was sent last.
    server.say(wren, withSuki, "Sent from my phone");
    server.say(suki, hikers, "Boots on");
    await groupRow.getByText("Suki: Boots on").waitFor();
    await expectSilence();
    // A mention gets through the mute that kept "Boots on" silent.
    server.say(suki, hikers, "You too, @wren");
    await expectAlert(MESSAGE, "Suki · Hikers: You too, @wren");

    // The window comes to the front with Milo's chat, which may count as read on the way.
    await system.pressNotification("Suki · Hikers");
    await chatHeading(page, "Hikers").waitFor();
    await chatRow(page, "Milo").click();
    // By now both chats that had notifications have been opened, so none may be left on the
    // desktop.
    await expect.poll(() => notificationsOf(app)).toEqual([]);
  },
);

journey("do-not-disturb and quiet hours keep everything silent while they last", async (stage) => {
  const { server } = stage;
  const { app, wren, suki, hikers, expectAlert, expectSilence } = await startListening(stage);
  const { page } = app;
  const me = page.getByRole("region", { name: "My account" });
  // Cuts "HH:MM" out of the ISO time, which is in UTC and so fits the time zone sent below. At
  // 23:30 an hour ahead gives "00:30", so a range may run past midnight.
  const clockIn = (hours: number) =>
    new Date(Date.now() + hours * HOUR_MS).toISOString().slice(11, 16);

  async function sukiSays(text: string) {
    server.say(suki, hikers, text);
    await chatRow(page, "Hikers").getByText(text).waitFor();
  }

  /** Nothing on the screen shows them: the page's answer from the host has to do. */
  async function setQuietHours(from: number, to: number) {
    const quietHours = { from: clockIn(from), to: clockIn(to), tz: "UTC", calls: false };
    server.changeAccount(wren, { quietHours });
    // Old answers stay in the list, so this proves a change only while each call asks for a range
    // not used before. Here the two differ: -1 to 1, then 1 to 2.
    await expect
      .poll(async () => (await app.system.calls("tools:request")).map(({ answer }) => answer))
      .toContainEqual({ ok: true, data: { quietHours } });
  }

  await putWindow(app, "behind");
  server.setStatus(wren, { status: "dnd" });
  await me.getByText("Do not disturb").waitFor();
  await sukiSays("Even you, @wren");
  // A friend request is tried too, since it has a sound of its own. Its label on the screen shows
  // that it arrived before silence is checked.
  server.askFriendship(server.addPerson({ username: "ivy" }), wren);
  await page.getByLabel("1 friend requests").waitFor();
  await expectSilence();

  // Quiet hours begin before do-not-disturb ends, so there is no gap between them, and the next
  // silence is owed to quiet hours alone.
  await setQuietHours(-1, 1);
  server.setStatus(wren, { status: "online" });
  await me.getByText("Online").waitFor();
  await sukiSays("Asleep, @wren?");
  await expectSilence();

  // The range now starts an hour ahead, so the present lies outside it. The whole record is
  // compared, so this also shows that nothing held back earlier is made up for afterwards.
  await setQuietHours(1, 2);
  await sukiSays("Good morning");
  await expectAlert(MESSAGE, "Suki · Hikers: Good morning");
});

journey("news of people is told, and a press on it leads where it should", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, expectAlert } = await startListening(stage);
  const { page, system } = app;
  // Gives the screen a known place, which is looked at again below to show that news alone doesn't
  // move it.
  await chatRow(page, "Suki").click();
  await chatHeading(page, "Suki").waitFor();

  server.askFriendship(server.addPerson({ username: "ash" }), wren);
  await expectAlert(FRIEND_REQUEST);

  await putWindow(app, "behind");
  wren.onlineAlerts.add(milo);
  await holdNext(page, "toast");
  server.goOnline(milo);
  await status(page, "Milo is online").waitFor();
  await expectAlert(FRIEND_ONLINE, "Milo: is online");
  await system.pressNotification("Milo");
  // The press brings the window forward. Without waiting for the focus, it could arrive after the
  // window was put behind again, and Ivy's request would then find the window in front.
  await page.waitForFunction(() => document.hasFocus());

  await putWindow(app, "behind");
  server.askFriendship(server.addPerson({ username: "ivy", displayName: "Ivy" }), wren);
  await expectAlert(FRIEND_REQUEST, "Ivy: @ivy sent you a friend request");
  // The request has been told but not pressed, so the chat is still there. Just the press below
  // leads away from it.
  expect(await chatHeading(page, "Suki").isVisible()).toBe(true);
  await system.pressNotification("Ivy");
  // Two, because the request from "ash" at the start is still unanswered beside Ivy's.
  await heading(page, "Requests for you — 2").waitFor();
});

journey(
  "the jump list sets my status, from a cold start too, and leads to my friends",
  async (stage) => {
    const scene = await startAmongFriends(stage, { platform: "win32" });
    // The task comes as a start argument here, the way it does when the app was not running. The
    // choices below reach an app that already runs.
    const app = await stage.restart(scene.app, {
      platform: "win32",
      args: ["--nimbro-task=status:dnd"],
    });
    const { page, system } = app;
    const me = page.getByRole("region", { name: "My account" });
    await me.getByText("Do not disturb").waitFor();

    await system.chooseInJumpList("Set status: Away");
    await me.getByText("Away").waitFor();
    // Read once, without polling: when the page says "Away", the server must already have it.
    expect(scene.wren.status).toBe("away");

    await chatRow(page, "Milo").click();
    await chatHeading(page, "Milo").waitFor();
    await system.closeWindow();
    await system.chooseInJumpList("New message");
    await page.getByRole("button", { name: "Message Suki" }).waitFor();
    // The window was closed with Milo's chat open. The choice has to bring back exactly one
    // window, visible and focused, and show the friends instead of that chat.
    expect(await system.windows()).toMatchObject([{ visible: true, focused: true }]);
  },
);
