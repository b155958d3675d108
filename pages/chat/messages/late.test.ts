import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { Message } from "../../../bridge/records/Message";
import { aPage, chatProps, hostHas, startChat } from "../../../tests/pages/chat";
import { host, nimbro } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { aMessage, aUser } from "../../../tests/records";
import type { Chat } from "../conversation/chat";
import { createChat } from "../conversation/createChat";
import { deleteMessage, markUnreadFrom, saveEdit, toggleReaction } from "./actions";

const ME = aUser().id;
const MINE = aMessage({ senderId: ME, body: "old" });

/** A server with one message, and a chat in which it is shown. */
function openChat() {
  let server = MINE;
  let isConnected = true;
  const told: AppEvent[] = [];
  let edits = 0;
  let hasFlickered = false;

  const change = (changes: Partial<Message>) => {
    if (server.deleted) return;
    server = { ...server, ...changes };
    if (isConnected) told.push({ type: "message:updated", message: server });
  };
  const whoReacted = () => server.reactions[0]?.userIds ?? [];
  const react = (userId: string, on = true) => {
    const others = whoReacted().filter((id) => id !== userId);
    change({ reactions: [{ emoji: "👍", userIds: on ? [...others, userId] : others }] });
  };
  const rewrite = (body: string) =>
    change({ body, editedAt: new Date(Date.UTC(2025, 2, 4, 0, ++edits)).toISOString() });
  const hear = async () => host.sends(...told.splice(0));

  hostHas([MINE]);
  const messages = vi.spyOn(nimbro.conversations, "messages");
  messages.mockImplementation(async () => {
    await aMoment();
    return aPage([server]);
  });
  const { chat, feed, start } = createChat(chatProps());
  const end = start();

  /** A call of mine in its steps. What it changes stays in sight as long as the server has it. */
  const calling = (
    name: "react" | "edit" | "remove",
    make: () => Promise<unknown>,
    handle: () => void,
    isMine: (message: Message) => boolean,
  ) =>
    callInSteps<ApiResult<Message>>(
      async (call) => {
        vi.spyOn(nimbro.conversations, name).mockReturnValue(call);
        const look = () => {
          const [shown] = chat.store.getState().messages;
          hasFlickered ||= isMine(server) && !(shown && isMine(shown));
        };
        await make();
        look();
        chat.store.subscribe(() => queueMicrotask(look));
      },
      () => {
        handle();
        return ok(server);
      },
    );

  return {
    hear,
    theirs: () => react(`friend ${whoReacted().length}`),
    myPhones: {
      reaction: () => react(ME, false),
      edit: () => rewrite("from my phone"),
    },
    theirDeletion: () => change({ deleted: true, body: "", editedAt: null }),
    reacting: () =>
      calling(
        "react",
        () => toggleReaction(chat, MINE, "👍"),
        () => react(ME),
        ({ reactions }) => !!reactions[0]?.userIds.includes(ME),
      ),
    editing: () =>
      calling(
        "edit",
        () => saveEdit(chat, MINE, "new"),
        () => rewrite("new"),
        ({ body }) => body === "new",
      ),
    deleting: () =>
      calling(
        "remove",
        () => deleteMessage(chat, MINE),
        () => change({ deleted: true, body: "" }),
        ({ deleted }) => deleted,
      ),
    /** The line drops, and the chat catches up once it is back. */
    dropping: () => [
      () => {
        isConnected = false;
        told.length = 0;
        feed.noteGap();
      },
      ...callInSteps<ReturnType<typeof aPage>>(
        (call) => {
          isConnected = true;
          messages.mockReturnValueOnce(call);
          feed.catchUp();
        },
        () => aPage([server]),
      ),
    ],
    async faultAtEnd() {
      await hear();
      const [shown] = chat.store.getState().messages;
      end();
      const isRight = JSON.stringify(shown) === JSON.stringify(server) && !hasFlickered;
      return isRight ? null : { shown, server, hasFlickered };
    },
  };
}

test.each([
  ["waits", 1],
  ["leaves", 0],
  ["writes", 0],
])("marking a chat unread while its person %s closes %i chats", async (does, closed) => {
  hostHas([MINE]);
  const onLeave = vi.fn();
  const { chat, end } = await startChat({ onLeave });
  const answer = host.holds("tools.request");
  void markUnreadFrom(chat, MINE);
  if (does === "leaves") end();
  if (does === "writes") window.dispatchEvent(new KeyboardEvent("keydown", { key: "a" }));
  await answer(ok(null));
  expect(onLeave).toHaveBeenCalledTimes(closed);
});

test("whoever writes on in a chat that they have marked unread reads what comes next", async () => {
  hostHas([MINE]);
  vi.spyOn(document, "hasFocus").mockReturnValue(true);
  const { chat } = await startChat({ onLeave() {} });
  const answer = host.holds("tools.request");
  void markUnreadFrom(chat, MINE);
  window.dispatchEvent(new KeyboardEvent("keydown", { key: "a" }));
  await answer(ok(null));
  const before = host.calls("conversations.markRead").length;
  await host.sends({ type: "message:new", message: aMessage({ id: "next", senderId: "other" }) });
  expect(host.calls("conversations.markRead").length).toBe(before + 1);
});

test("a reaction that is pressed twice quickly goes on, then off", async () => {
  hostHas([MINE]);
  const { chat } = await startChat();
  const answer = host.holds("conversations.react");
  // The picker and the quick bar write it in their own ways.
  for (const picked of ["👍\uFE0F", "👍"]) void toggleReaction(chat, MINE, picked);
  await answer(ok({ ...MINE, reactions: [{ emoji: "👍", userIds: [ME] }] }));
  expect(host.calls("conversations.react").map((args) => args.at(-1))).toEqual([true, false]);
});

test.each<["react" | "edit" | "remove", (chat: Chat) => unknown, Partial<Message>]>([
  [
    "react",
    (chat) => toggleReaction(chat, MINE, "👍"),
    { reactions: [{ emoji: "👍", userIds: [ME] }] },
  ],
  [
    "edit",
    (chat) => saveEdit(chat, MINE, "new"),
    { body: "new", editedAt: "2025-03-04T00:00:00Z" },
  ],
  ["remove", (chat) => deleteMessage(chat, MINE), { deleted: true, body: "" }],
])("an event from before my change (%s) does not hide it", async (name, make, changes) => {
  hostHas([MINE]);
  const { chat } = await startChat();
  const answer = host.holds(`conversations.${name}`);
  void make(chat);
  const before = { ...MINE, reactions: [{ emoji: "🎉", userIds: ["friend"] }] };
  await host.sends({ type: "message:updated", message: before });
  await answer(ok({ ...before, ...changes }));
  expect(chat.store.getState().messages).toEqual([{ ...before, ...changes }]);
});

type Sample = ReturnType<typeof openChat>;

test.each<[string, (chat: Sample) => (() => unknown)[][]]>([
  ["my reaction beside six others'", (c) => [c.reacting(), Array(6).fill(c.theirs), [c.hear]]],
  ["my reaction beside my edit", (c) => [c.reacting(), c.editing(), [c.hear]]],
  ["my edit beside a deletion", (c) => [c.editing(), [c.theirDeletion], [c.hear]]],
  ["my deletion beside another's reaction", (c) => [c.deleting(), [c.theirs], [c.hear]]],
  ["my reaction while the line drops", (c) => [c.reacting(), [c.theirs], c.dropping()]],
  ["my edit while the line drops", (c) => [c.editing(), [c.theirDeletion], c.dropping()]],
  [
    "a reaction that my phone takes back while the line drops",
    (c) => [c.reacting(), [c.myPhones.reaction], c.dropping()],
  ],
  [
    "an edit that my phone writes anew while the line drops",
    (c) => [c.editing(), [c.myPhones.edit], c.dropping()],
  ],
])("%s ends as the server has it", async (_, stepsOf) => {
  const faults = await inEveryOrder(() => {
    const chat = openChat();
    return { steps: stepsOf(chat), faultAtEnd: chat.faultAtEnd };
  });
  expect(faults.slice(0, 2)).toEqual([]);
});
