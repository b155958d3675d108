/*
 * Covers the conversation operations from listing chats to sending, searching, forwarding and
 * reacting. Most tests compare a call with the exact request it should cause, and the last one
 * gathers arguments that must cause none. One test uses real handler calls from two windows to see
 * who is told about reading.
 */
import { expect, test } from "vitest";
import {
  type Call,
  ID,
  ids,
  invalid,
  letters,
  OTHER_ID,
  startOperations,
} from "../../../tests/host/operations";
import { aConversation, aMessage } from "../../../tests/records";

const CHAT = `/conversations/${ID}`;
const MESSAGE = `${CHAT}/messages/${OTHER_ID}`;
/**
 * One body serves all requests: each operation picks the field it needs, so the expected results
 * below name that field.
 */
const REPLY = {
  conversations: [aConversation()],
  conversation: aConversation(),
  message: aMessage(),
  targets: [],
};

const start = () => startOperations("conversations", REPLY);

test("chats are listed, opened and changed", async () => {
  const { expectSent } = await start();
  await expectSent([[["list"], "GET /conversations"]], REPLY.conversations);
  await expectSent(
    [
      [["openDm", ID], "POST /conversations/dm", { userId: ID }],
      [
        ["createGroup", ids(25), null],
        "POST /conversations/group",
        { userIds: ids(25), name: null },
      ],
      [["renameGroup", ID, ""], `PATCH ${CHAT}`, { name: "" }],
      [["addMembers", ID, [OTHER_ID]], `POST ${CHAT}/members`, { userIds: [OTHER_ID] }],
    ],
    REPLY.conversation,
  );
  // The flag picks the method: pinning with true is a PUT, closing with false a DELETE. Muting
  // with null is a DELETE as well. The lists of 1000 and 50 ids are the longest allowed.
  await expectSent([
    [["removeMember", ID, OTHER_ID], `DELETE ${CHAT}/members/${OTHER_ID}`],
    [["markRead", ID], `POST ${CHAT}/read`],
    [["pin", ID, true], `PUT ${CHAT}/pin`],
    [["close", ID, false], `DELETE ${CHAT}/close`],
    [["orderGroups", ids(1000)], "PUT /conversations/groups/order", { ids: ids(1000) }],
    [["orderPins", ids(50)], "PUT /conversations/pins/order", { ids: ids(50) }],
    [["mute", ID, "forever"], `PUT ${CHAT}/mute`, { duration: "forever" }],
    [["mute", ID, null], `DELETE ${CHAT}/mute`],
  ]);
});

test("messages are paged, searched and forwarded", async () => {
  const { expectSent } = await start();
  const search = "GET /conversations/messages/search";
  const forward = `POST /conversations/messages/${ID}/forward`;
  // Null cursors leave no trace in the query. The lone surrogate can't be encoded, so it is sent
  // as U+FFFD, written %EF%BF%BD. A note of only spaces is dropped, but " look " keeps its spaces.
  await expectSent([
    [["messages", ID, null, null], `GET ${CHAT}/messages`],
    [["messages", ID, OTHER_ID, ID], `GET ${CHAT}/messages?before=${OTHER_ID}&thread=${ID}`],
    [["search", " a&b c\uD83D "], `${search}?q=a%26b+c%EF%BF%BD`],
    [["search", "hi", ID, OTHER_ID], `${search}?q=hi&chat=${ID}&before=${OTHER_ID}`],
    [["forward", ID, ids(5), "   "], forward, { to: ids(5) }],
    [["forward", ID, [ID], " look "], forward, { to: [ID], note: " look " }],
  ]);
  await expectSent([[["forwardTargets"], "GET /conversations/forward-targets"]], REPLY.targets);
});

test("a message is sent with the options that are valid, and without the others", async () => {
  const { expectSent } = await start();
  const post = `POST ${CHAT}/messages`;
  // Every option here is valid, so the body must contain all of them unchanged.
  const good = {
    lantern: true,
    clientId: "a_b-1234",
    emojis: [ID],
    threadId: ID,
    alsoInNebula: true,
  };
  // Each bad option is dropped by itself without stopping the message. The list of 31 emoji goes
  // as a whole, and `alsoInNebula`, though true, goes too because there is no valid thread.
  const bad = {
    lantern: 1,
    clientId: "a.b-1234",
    emojis: ids(31),
    threadId: "",
    alsoInNebula: true,
  };
  // Flags that are false are left out, not sent as false. Seven letters are too short for a client
  // id, while the eight characters of "a_b-1234" pass, and the unknown `more` is dropped.
  const idle = { lantern: false, clientId: letters(7), emojis: [], alsoInNebula: false, more: 1 };
  await expectSent(
    [
      [
        ["send", ID, "", ID, [OTHER_ID]],
        post,
        { body: "", replyToId: ID, attachmentIds: [OTHER_ID] },
      ],
      [["send", ID, "Hi", null, null, good], post, { body: "Hi", ...good }],
      [["send", ID, "Hi", null, [], bad], post, { body: "Hi" }],
      [["send", ID, "Hi", null, [], { ...idle, threadId: ID }], post, { body: "Hi", threadId: ID }],
      [["edit", ID, OTHER_ID, letters(8000)], `PATCH ${MESSAGE}`, { body: letters(8000) }],
      [["remove", ID, OTHER_ID], `DELETE ${MESSAGE}`],
    ],
    REPLY.message,
  );
});

test("a reaction's key stays one piece of its path", async () => {
  const { expectSent, expectRefused } = await start();
  const react = (emoji: string, on: boolean): Call => ["react", ID, OTHER_ID, emoji, on];
  const reactions = `${MESSAGE}/reactions`;
  // A custom emoji's key is its name between colons, then "#" and an id. The id moves to the query
  // when reacting and is dropped when taking the reaction back. Slashes and percent signs are
  // escaped, so "../.." becomes "..%2F.." and can't climb to another path.
  await expectSent(
    [
      [react("🔥", true), `PUT ${reactions}/%F0%9F%94%A5`],
      [react(`:party_cat:#${ID}`, true), `PUT ${reactions}/%3Aparty_cat%3A?id=${ID}`],
      [react(`:party_cat:#${ID}`, false), `DELETE ${reactions}/%3Aparty_cat%3A`],
      [react(`:${letters(32)}:`, false), `DELETE ${reactions}/%3A${letters(32)}%3A`],
      [react("../..", false), `DELETE ${reactions}/..%2F..`],
      [react("%2e%2e", false), `DELETE ${reactions}/%252e%252e`],
    ],
    REPLY.message,
  );
  // Dots survive escaping, and URL parsing would resolve "." and ".." as path steps, so these need
  // a refusal of their own. A key or name of 33 letters is one too long.
  await expectRefused(
    [".", "..", letters(33), `:${letters(33)}:`].map((key) => react(key, false)),
    invalid("That isn't an emoji."),
  );
  // These two fail the general length check, which comes before the look at the emoji itself, so
  // they get the plain refusal.
  await expectRefused([react("", true), react(letters(73), true)]);
});

test("the main window hears what another window has read, and nothing of its own reading", async () => {
  const { events } = await start();
  const { BrowserWindow } = await import("electron");
  const { setMainWindow } = await import("../windows/mainWindow");
  const { conversationsHandlers } = await import("./conversations");
  // The first open window plays the main one; a new window is made only if none is open.
  const [main = new BrowserWindow()] = BrowserWindow.getAllWindows();
  setMainWindow(main);
  for (const { webContents } of [main, new BrowserWindow()]) {
    // The handler learns which page is asking from `this`, so `call` puts each window's contents
    // there.
    await conversationsHandlers.markRead.call(webContents, ID);
  }
  // Both windows marked the chat as read, yet there is a single event, which comes from the second
  // one.
  expect(events).toMatchObject([{ type: "conversation:unread", conversationId: ID }]);
});

test("a failure passes as it is", async () => {
  const { server, call } = await start();
  server.answer("*", 403, { message: "No." });
  expect(await call("markRead", ID)).toEqual({ ok: false, error: "forbidden", message: "No." });
});

test("arguments that fail their checks never reach the server", async () => {
  const { expectRefused } = await start();
  // Some near misses: " a " has one character after trimming, and "hi" padded to 101 is too long
  // before it. Search takes a missing chat or cursor but not null, while `mute` takes null but not
  // a missing duration.
  await expectRefused([
    ["openDm", `${ID}/..`],
    ["createGroup", [ID]],
    ["createGroup", ids(26), null],
    ["renameGroup", ID, letters(201)],
    ["addMembers", ID, []],
    ["removeMember", ID, ".."],
    ["messages", ID, ""],
    ["search", " a "],
    ["search", "hi".padEnd(101)],
    ["search", "hi", null],
    ["search", "hi", ID, null],
    ["send", ID, letters(8001)],
    ["send", ID, "", "nobody"],
    ["send", ID, "", null, ids(11)],
    ["edit", ID, OTHER_ID, null],
    ["remove", ID],
    ["react", ID, OTHER_ID, "🔥", 1],
    ["forward", ID, ids(6), ""],
    ["forward", ID, [ID]],
    ["pin", ID, "true"],
    ["mute", ID, "2h"],
    ["mute", ID],
    ["orderPins", []],
    ["orderPins", ids(51)],
    ["orderGroups", ids(1001)],
  ]);
});
