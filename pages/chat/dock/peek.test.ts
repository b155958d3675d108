import { beforeEach, expect, test, vi } from "vitest";
import type { Message } from "../../../bridge/records/Message";
import { host } from "../../../tests/pages/host";
import { NOT_REACHED, ok, pass } from "../../../tests/pages/mainScreen";
import { signIn } from "../../../tests/pages/signIn";
import { aConversation, aMessage, aUser } from "../../../tests/records";
import { useConversations } from "../basics/conversations";
import { closeDock, expandChat, toggleAllChats } from "../basics/dock";
import { allUnsent, clearOutbox, retryOffline } from "../basics/outbox";
import { clearUnsentTexts, useUnsentTexts } from "../basics/unsentTexts";
import { createPeek, type Peek } from "./peek";

const THEO = aConversation({ id: "theo" });
const NOOR = aConversation({ id: "noor" });
const QUIET = aConversation({ id: "quiet", mutedUntil: "2100-01-01T00:00:00.000Z" });
const SENT = ok(aMessage({ id: "mine" }));

let peek: Peek;

beforeEach(() => {
  vi.useFakeTimers();
  signIn();
  const chats = [THEO, NOOR, QUIET];
  useConversations.setState({ byId: new Map(chats.map((chat) => [chat.id, chat])) });
  peek = createPeek();
  const end = peek.start();
  // Vitest runs a function returned from beforeEach after the test. Dock, outbox and unsent texts
  // are shared by all tests here, so what one leaves would show up in the next.
  return () => {
    end();
    closeDock();
    clearOutbox();
    clearUnsentTexts();
  };
});

const comes = (conversationId: string, changes: Partial<Message> = {}) =>
  host.sends({ type: "message:new", message: aMessage({ conversationId, ...changes }) });
const shown = () => peek.store.getState().message?.conversationId;
const reply = () => peek.store.getState().reply;
/**
 * Keeps chat and body of each call and drops the other arguments.
 */
const sent = () => host.calls("conversations.send").map(([chatId, body]) => [chatId, body]);
const waiting = () => Object.fromEntries(useUnsentTexts.getState());

test("only what others write to me shows, and not for long", async () => {
  // Five messages that must not show: for a chat that is not in the list, for the one open in the
  // dock, for a muted one, one of my own, and one that tells of an event.
  expandChat(NOOR.id);
  await comes("elsewhere");
  await comes(NOOR.id);
  await comes(QUIET.id);
  await comes(THEO.id, { senderId: aUser().id });
  await comes(THEO.id, { event: { type: "unknown" } });
  expect(shown()).toBeUndefined();

  await comes(THEO.id);
  // Noor's message comes 5 seconds after Theo's and is still there 5 seconds later, so each has
  // its own 6 seconds.
  await pass(5000);
  closeDock();
  await comes(NOOR.id);
  await pass(5000);
  expect(shown()).toBe(NOOR.id);
  await pass(1000);
  expect(shown()).toBeUndefined();
  await comes(NOOR.id);
  // Holding stops the clock for good: a minute later the card is still there.
  peek.hold();
  await pass(60_000);
  expect(shown()).toBe(NOOR.id);
});

test("a reply goes once, to whom it was written, and what is added meanwhile stays", async () => {
  await comes(THEO.id);
  peek.hold();
  peek.write("On my");
  // A reply to Theo has been begun, so this message does not take its place, and the words cannot
  // go to Noor.
  await comes(NOOR.id);
  peek.write("On my way ");
  const answer = host.holds("conversations.send");
  peek.send();
  // The first send is still under way, so this one adds no call.
  peek.send();
  peek.write("On my way with cake");
  await answer(SENT);
  // The body went out trimmed. From "On my way with cake" the sent part is taken off, which leaves
  // "with cake" for the next send.
  expect([sent(), shown(), reply()]).toEqual([[[THEO.id, "On my way"]], THEO.id, "with cake"]);

  host.answers("conversations.send", SENT);
  peek.send();
  await pass(0);
  // With nothing left to send the card goes, and no words are kept for the chat's box.
  expect([shown(), waiting()]).toEqual([undefined, {}]);
});

test("a reply that fails stays, and goes out once when the line is back", async () => {
  host.answers("conversations.send", NOT_REACHED);
  await comes(THEO.id);
  peek.write("Hello");
  peek.send();
  await pass(0);
  peek.send();
  await pass(0);
  const ids = host.calls("conversations.send").map((call) => (call[4] as Message).clientId);
  // Both tries carry the same client id, so they count as one message and not two.
  expect([new Set(ids).size, reply(), shown()]).toEqual([1, "Hello", THEO.id]);

  host.answers("conversations.send", SENT);
  // The retry comes from the outbox, not from the card, yet the card goes as soon as its reply is
  // through.
  retryOffline();
  await pass(0);
  expect([shown(), allUnsent()]).toEqual([undefined, []]);
});

test("a reply that failed and was taken back does not go out by itself", async () => {
  host.answers("conversations.send", NOT_REACHED);
  await comes(THEO.id);
  peek.write("Hello");
  peek.send();
  await pass(0);
  // Emptying the line also takes the failed message out of the outbox, where a retry would have
  // found it.
  peek.write("");
  expect(allUnsent()).toEqual([]);
});

test("words that have not gone out wait in the chat's own box, each once", async () => {
  await comes(THEO.id);
  peek.write("Half a th");
  peek.end();
  await comes(NOOR.id);
  peek.write("Sent");
  host.answers("conversations.send", NOT_REACHED);
  peek.send();
  await pass(0);
  peek.end();
  // Theo's half sentence was never sent and waits as a text. Noor's was, so it stays in the outbox
  // alone: in both places it could go out twice.
  expect([waiting(), allUnsent().map(({ body }) => body)]).toEqual([
    { [THEO.id]: "Half a th" },
    ["Sent"],
  ]);
});

test.each([
  ["its chat opens over the dock", () => expandChat(THEO.id)],
  ["all chats are listed there", toggleAllChats],
  ["its chat goes", () => useConversations.setState({ byId: new Map([[NOOR.id, NOOR]]) })],
])("the card goes with its words when %s", async (_, act) => {
  await comes(THEO.id);
  peek.write("Half a th");
  act();
  // With words begun, Theo's card would have kept Noor's message out. That hers shows proves that
  // his card has gone.
  await comes(NOOR.id);
  expect([shown(), waiting()]).toEqual([NOOR.id, { [THEO.id]: "Half a th" }]);
});
