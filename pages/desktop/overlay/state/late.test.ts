import { fireEvent } from "@testing-library/react";
import { expect, test } from "vitest";
import { aPage } from "../../../../tests/pages/chat";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { OPEN, OVER_GAME, startOverlayPage } from "../../../../tests/pages/overlay";
import { aConversation, aMessage, aUser } from "../../../../tests/records";
import { useOverlay } from "../basics/overlay";
import { openChatWith, select, useChats, useSelected } from "./chats";
import { useMessages } from "./messages";
import { send, useWriting, write } from "./writing";

const a = aConversation({ id: "a", unreadCount: 2 });
const b = aConversation({ id: "b", unreadCount: 2 });

const inA = (id: string, changes = {}) => aMessage({ id, conversationId: "a", ...changes });
const news = (message = inA("new", { createdAt: "2025-03-03T13:00:00.000Z" })) => ({
  type: "message:new" as const,
  message,
});

const messagesIn = (chatId: string) =>
  useMessages
    .getState()
    .get(chatId)
    ?.map(({ id }) => id);
const sent = () => host.calls("conversations.send").map(([chatId, body]) => [chatId, body]);
const unread = () =>
  Object.fromEntries(useChats.getState().map((chat) => [chat.id, chat.unreadCount]));

test("messages and chats that were asked for before an event came still know of it", async () => {
  await startOverlayPage();
  const page = host.holds("conversations.messages");
  const list = host.holds("conversations.list");
  await settle(() => select("a"));
  await host.announces("overlay.onState", OPEN);
  await settle(() => select("b"));
  await host.sends(news());
  await list(ok([b, a]));
  await page(aPage([inA("old")]));
  expect(messagesIn("a")).toEqual(["old", "new"]);
  expect(Object.entries(unread())).toEqual([
    ["a", 3],
    ["b", 0],
  ]);
});

test.each([
  ["waits", () => {}, { a: 0, b: 2 }],
  ["goes to another chat", () => settle(() => select("b")), { a: 2, b: 0 }],
  ["closes the overlay", () => host.announces("overlay.onState", OVER_GAME), { a: 2, b: 2 }],
])(
  "only what has come is read, and only by somebody who sees it: who %s",
  async (_, meanwhile, left) => {
    await startOverlayPage({ chats: [a, b] });
    const page = host.holds("conversations.messages");
    await host.announces("overlay.onState", OPEN);
    await meanwhile();
    expect(host.calls("conversations.markRead")).toEqual([]);
    await page(aPage([]));
    expect(unread()).toEqual(left);
    const read = host.calls("conversations.markRead").flat();
    expect(new Set(read)).toEqual(
      new Set(Object.entries(left).flatMap(([id, count]) => (count === 0 ? id : []))),
    );
  },
);

test("a chat that the list does not know yet is read once it shows", async () => {
  await startOverlayPage({ chats: [b] });
  const list = host.holds("conversations.list");
  await settle(() => select("a"));
  await host.announces("overlay.onState", OPEN);
  await host.sends(news());
  expect([messagesIn("a"), host.calls("conversations.markRead")]).toEqual([["new"], []]);
  await list(ok([a, b]));
  expect(unread()).toEqual({ a: 0, b: 2 });
});

test.each([
  ["typed on", [" On my way in a minute"], "in a minute"],
  ["written anew", ["", " On my way home"], " On my way home"],
])(
  "what is %s during a send stays, and the message goes to its own chat",
  async (_, typed, left) => {
    await startOverlayPage({ chats: [a, b], state: OPEN });
    expect(useSelected.getState().chatId).toBe("a");
    const answer = host.holds("conversations.send");
    write(" On my way ");
    void send("a");
    await settle(() => typed.forEach(write));
    void send("a");
    await settle(() => select("b"));
    const mine = inA("sent", { senderId: aUser().id });
    await host.sends(news(mine));
    await answer(ok(mine));
    expect(sent()).toEqual([["a", "On my way"]]);
    expect(useWriting.getState()).toEqual({ text: left, sending: false });
    expect([messagesIn("a"), messagesIn("b")]).toEqual([["sent"], []]);
  },
);

test("a send that fails leaves its text, and says why", async () => {
  await startOverlayPage({ state: OPEN });
  write("Hello");
  for (const [message, problem] of [
    ["No line.", "No line."],
    ["", "Couldn't send that."],
  ]) {
    host.answers("conversations.send", { ...NOT_REACHED, message: message ?? "" });
    await settle(() => send("a"));
    expect(useOverlay.getState().problem).toBe(problem);
  }
  expect(useWriting.getState()).toEqual({ text: "Hello", sending: false });
});

test("a message that is tried again comes once, and the same words written anew once more", async () => {
  await startOverlayPage({ state: OPEN });
  write("Hello");
  host.answers("conversations.send", NOT_REACHED);
  await settle(() => send("a"));
  host.answers("conversations.send", ok(inA("sent")));
  await settle(() => send("a"));
  write("Hello");
  await settle(() => send("a"));
  const [first, again, anew] = host.calls("conversations.send").map((call) => call.at(-1));
  expect(again).toEqual(first);
  expect(anew).not.toEqual(first);
});

test.each([
  ["waits", () => {}, "new"],
  ["types on", () => fireEvent.keyDown(document.body, { key: "h" }), "new"],
  ["presses something else", () => fireEvent.mouseDown(document.body), "a"],
])("a friend's chat opens for somebody who %s", async (_, meanwhile, selected) => {
  await startOverlayPage({ chats: [a], state: OPEN });
  const answer = host.holds("conversations.openDm");
  void openChatWith("theo");
  await settle(meanwhile);
  await answer(ok(aConversation({ id: "new" })));
  expect(useChats.getState().map(({ id }) => id)).toEqual(["new", "a"]);
  expect(useSelected.getState().chatId).toBe(selected);
});
