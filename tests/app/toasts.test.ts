// Notifications of Windows, which can be answered and have buttons.
import { expect } from "vitest";
import { callJourney, callPanel, expectDevices } from "./support/calls";
import { messageList, openChat } from "./support/conversation";
import { journey } from "./support/journey";
import {
  chatHeading,
  chatRow,
  notificationsOf,
  putWindow,
  startAmongFriends,
} from "./support/mainScreen";
import { arrive, heading, signIn, signOut } from "./support/steps";

const HIDDEN = [{ visible: false }];
const ON_WINDOWS = { platform: "win32" } as const;

journey("a message is answered, marked as read, muted and opened from its toast", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, suki, withMilo, withSuki } = await startAmongFriends(stage, ON_WINDOWS);
  const { page, system } = app;
  const unread = chatRow(page, "Milo").getByRole("img", { name: "1 unread" });
  await putWindow(app, "behind");
  await system.closeWindow();

  async function miloSays(text: string) {
    server.say(milo, withMilo, text);
    await unread.waitFor();
    await expect.poll(() => notificationsOf(app)).toEqual([`Milo: ${text}`]);
  }

  await miloSays("Tea or <b>coffee</b>?");
  expect(await system.notifications()).toMatchObject([
    {
      attribution: "Nimbro · Direct message",
      replyPlaceholder: "Reply to Milo · Ctrl+Enter sends",
      pictures: [{ placement: "appLogoOverride" }],
      buttons: ["Mark as read", "Mute 1 h", "Mute until tomorrow"],
    },
  ]);
  await system.replyToNotification("Milo", "Tea & toast\r\n");
  await expect
    .poll(() => server.conversationOf(withMilo, wren).lastMessage?.body)
    .toBe("Tea & toast");
  await unread.waitFor({ state: "detached" });

  await miloSays("Coming up");
  await system.pressNotification("Milo", "Mark as read");
  await unread.waitFor({ state: "detached" });

  await miloSays("It is ready");
  await system.pressNotification("Milo", "Mute 1 h");
  await expect.poll(() => server.conversationOf(withMilo, wren).mutedUntil).not.toBeNull();
  expect(await notificationsOf(app)).toEqual([]);
  expect(await system.windows()).toMatchObject(HIDDEN);

  server.say(suki, withSuki, "Look outside!");
  await expect.poll(() => notificationsOf(app)).toHaveLength(1);
  await system.pressNotification("Suki");
  await chatHeading(page, "Suki").waitFor();
  expect(await system.windows()).toMatchObject([{ visible: true, focused: true }]);
});

callJourney("calls, requests and streams are dealt with from their toasts", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, suki, withMilo } = await startAmongFriends(stage, ON_WINDOWS);
  const { page, system } = app;
  await openChat(page, "Milo");
  await putWindow(app, "behind");

  server.startCall(milo, withMilo);
  await expect.poll(() => notificationsOf(app)).toHaveLength(1);
  await system.pressNotification("Milo is calling you", "Decline");
  await messageList(page).getByText("You declined a voice call from Milo").waitFor();

  server.startCall(milo, withMilo, { video: true });
  await expect
    .poll(() => system.notifications())
    .toMatchObject([
      { scenario: "incomingCall", buttons: ["Answer Success", "Voice only", "Decline Critical"] },
    ]);
  await system.pressNotification("Milo is calling you", "Voice only");
  await callPanel(page).getByRole("button", { name: "Hang up" }).waitFor();
  await expectDevices(page, "audio");
  expect(await system.windows()).toMatchObject([{ focused: true }]);

  await putWindow(app, "behind");
  const ivy = server.addPerson({ username: "ivy", displayName: "Ivy" });
  const ash = server.addPerson({ username: "ash", displayName: "Ash" });
  server.askFriendship(ivy, wren);
  await expect.poll(() => notificationsOf(app)).toHaveLength(1);
  await system.pressNotification("Ivy", "Accept");
  await expect.poll(() => wren.friends.has(ivy)).toBe(true);
  expect(await system.windows()).toMatchObject([{ focused: false }]);

  server.goLiveOn(suki);
  await expect.poll(() => notificationsOf(app)).toHaveLength(1);
  await system.pressNotification("Suki went live on Twitch", "Open on Twitch");
  await expect.poll(() => system.openedOutside()).toHaveLength(1);

  server.askFriendship(ash, wren);
  await expect.poll(() => notificationsOf(app)).toHaveLength(1);
  await system.pressNotification("Ash", "Decline");
  await heading(page, "Requests for you — 1").waitFor();
  await page.getByRole("alertdialog").waitFor();
});

journey("a reply that starts the app is sent, but never as somebody else", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, suki, hikers } = await startAmongFriends(stage, ON_WINDOWS);
  const newest = () => server.conversationOf(hikers, wren).lastMessage?.body;
  await putWindow(app, "behind");
  server.say(milo, hikers, "Still there?");
  await expect.poll(() => notificationsOf(app)).toHaveLength(1);
  const reply = await app.system.keepPress("Milo · Hikers", { reply: "Back in a minute" });
  const click = await app.system.keepPress("Milo · Hikers", {});

  const again = await stage.restart(app, {
    ...ON_WINDOWS,
    before: (system) => system.pressOldToast(reply),
  });
  await arrive(again.page, wren);
  await expect.poll(newest).toBe("Back in a minute");

  await signOut(again.page);
  await signIn(again.page, suki);
  await chatRow(again.page, "Hikers").waitFor();
  await again.system.pressOldToast(click);
  await again.system.pressOldToast({ ...reply, reply: "Who is this?" });
  await expect
    .poll(() => notificationsOf(again))
    .toEqual(["Your reply wasn’t sent: Please log in again."]);
  expect(newest()).toBe("Back in a minute");
});
