import { expect, test } from "vitest";
import { startSession } from "../../../../tests/host/session";

const SEND = "POST /conversations/chat/messages";
const READ = "POST /conversations/chat/read";

async function start() {
  const session = await startSession();
  session.signIn();
  session.server.answer(SEND, 201, { message: {} });
  session.server.answer(READ, 204);
  return { ...session, ...(await import("./replies")) };
}

test.each([
  [" a\r\n\r\n\rb \t\n c  \n", "a\n\nb\n c"],
  ["a".repeat(5000), "a".repeat(4000)],
])("a reply is tidied and sent, and the chat counts as read (%#)", async (typed, body) => {
  const { server, events, sendReply } = await start();
  await sendReply("chat", typed);
  expect(server.requests.map((request) => request.body)).toEqual([{ body }, undefined]);
  expect(events).toEqual([
    { type: "conversation:unread", conversationId: "chat", lastReadAt: expect.any(String) },
  ]);
});

test("blanks are no reply, and a refused one is reported with the server's reason", async () => {
  const { server, system, events, sendReply } = await start();
  server.answer(SEND, 403, { message: "You can't message them." });
  await sendReply("chat", " \n\t");
  await sendReply("chat", "Hello");
  expect([server.requests.length, events]).toEqual([1, []]);
  expect(system.notifications()).toEqual([
    { title: "Your reply wasn’t sent", body: "You can't message them.", silent: true },
  ]);
});
