/*
 * Calls `sendReply` directly and checks the text that goes out, the read mark after it, and what
 * the person and the pages learn of a failure. The server's default answers let both requests
 * succeed; tests override or hold them.
 */
import { expect, test } from "vitest";
import { startSession, until } from "../../../../tests/host/session";

const SEND = "POST /conversations/chat/messages";
const READ = "POST /conversations/chat/read";

async function start() {
  const session = await startSession();
  session.signIn();
  session.server.answer(SEND, 201, { message: {} });
  session.server.answer(READ, 204);
  return { ...session, ...(await import("./replies")) };
}

// In the first text, line ends become "\n", blanks before them go and three breaks shrink to two.
// The blank before "c" stays, as it starts a line.
test.each([
  [" a\r\n\r\n\rb \t\n c  \n", "a\n\nb\n c"],
  ["a".repeat(5000), "a".repeat(4000)],
])("a reply is tidied and sent, and the chat counts as read (%#)", async (typed, body) => {
  const { server, ada, events, sendReply } = await start();
  await sendReply("chat", typed, ada.id);
  // The undefined body belongs to the read request.
  expect(server.requests.map((request) => request.body)).toEqual([{ body }, undefined]);
  expect(events).toEqual([
    { type: "conversation:unread", conversationId: "chat", lastReadAt: expect.any(String) },
  ]);
});

test("blanks are no reply, and a refused one is reported with the server's reason", async () => {
  const { server, ada, system, events, sendReply } = await start();
  server.answer(SEND, 403, { message: "You can't message them." });
  await sendReply("chat", " \n\t", ada.id);
  await sendReply("chat", "Hello", ada.id);
  // The one request is the refused "Hello"; no read request follows it.
  expect([server.requests.length, events]).toEqual([1, []]);
  expect(system.notifications()).toEqual([
    { title: "Your reply wasn’t sent", body: "You can't message them.", silent: true },
  ]);
});

// The chat is not reported as read in either case.
test.each([SEND, READ] as const)(
  "the pages hear that the session ended with %s",
  async (refused) => {
    const { server, ada, events, sendReply } = await start();
    server.answer(refused, 401);
    await sendReply("chat", "Hello", ada.id);
    expect(events).toEqual([{ type: "session:expired" }]);
  },
);

test("a quit waits until every reply is sent", async () => {
  const { server, ada, system, sendReply } = await start();
  const [first, second] = [server.hold(SEND), server.hold(SEND)];
  for (const text of ["Off", "Bye"]) void sendReply("chat", text, ada.id);
  await Promise.all([first.arrived, second.arrived]);
  system.quit();
  first.release();
  // `slice(5)` takes off "POST ". The read request shows that the first reply is through and has
  // asked to quit again, which the second must still hold up.
  await until(() => expect(server.requests.map(({ path }) => path)).toContain(READ.slice(5)));
  expect(system.hasQuit()).toBe(false);
  second.release();
  await until(() => expect(system.hasQuit()).toBe(true));
});
