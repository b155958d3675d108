import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { Message } from "../../../../bridge/records/Message";
import { nimbro } from "../../../../tests/pages/host";
import { NOW, ok } from "../../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../../tests/pages/orders";
import { signIn } from "../../../../tests/pages/signIn";
import { aConversation, aMessage, aUser } from "../../../../tests/records";
import { useConversations } from "../../../chat/basics/conversations";
import { isClosed } from "../../../chat/basics/mute";
import { PACE_MS } from "../../../foundation/answers/paced";
import { chatHandlers } from "../events/chats";
import { closeChat, markedRead, muteChat, reopenChat, togglePin } from "./actions";
import { groupChanges } from "./groups";
import { withLoaded } from "./list";
import { refreshConversations } from "./load";

vi.mock("../../../foundation/sounds/playback");

const inShort = (chat: Conversation) => ({
  id: chat.id,
  last: chat.lastMessage?.id,
  unread: chat.unreadCount,
  pinned: chat.pinnedAt !== null,
  muted: chat.mutedUntil,
  closed: isClosed(chat),
  name: chat.name,
  members: chat.members.map(({ id }) => id),
});

/** A server with two chats, and the list of a page that knows them. */
function begin() {
  signIn();
  let chats = ["a", "b"].map((id) => aConversation({ id, unreadCount: 1 }));
  let seconds = 0;
  const now = () => new Date(Date.parse(NOW) + ++seconds * 1000).toISOString();
  const a = () => chats.find(({ id }) => id === "a") ?? aConversation({ id: "a" });
  const change = (fields: Partial<Conversation>) => {
    chats = chats.map((each) => (each.id === "a" ? { ...each, ...fields } : each));
    return ok(null);
  };
  const changedGroup = (fields: Partial<Conversation>) => {
    change(fields);
    chats.sort(({ id }) => (id === "a" ? -1 : 1));
    return ok(a());
  };
  const tellOfNewList = () => events.push({ type: "conversations:changed" });

  const events: AppEvent[] = [];
  /** What a chat's view hears while it marks the chat read. */
  const newer = new Set<Message[]>();
  function hear(): void {
    const event = events.shift();
    if (event?.type === "message:new") {
      for (const messages of newer) messages.push(event.message);
      chatHandlers["message:new"]?.(event);
    }
    if (event?.type === "conversations:changed") chatHandlers["conversations:changed"]?.(event);
  }

  const held: Promise<ApiResult<Conversation[]>>[] = [];
  vi.spyOn(nimbro.conversations, "list").mockImplementation(
    () => held.pop() ?? aMoment().then(() => ok(chats)),
  );
  useConversations.setState(withLoaded({ ids: [], byId: new Map() }, chats));

  const steps = {
    load: () =>
      callInSteps<ApiResult<Conversation[]>>(
        (call) => {
          held.push(call);
          void refreshConversations();
        },
        () => ok(chats),
      ),
    message: () => [
      () => {
        if (!chats.some(({ id }) => id === "a")) return;
        const message = aMessage({ id: `m${seconds}`, conversationId: "a", createdAt: now() });
        change({ lastMessage: message, unreadCount: a().unreadCount + 1 });
        chats.sort(({ id }) => (id === "a" ? -1 : 1));
        events.push({ type: "message:new", message });
      },
      hear,
    ],
    read: () =>
      callInSteps<ApiResult<null>>(
        async (call) => {
          const messages: Message[] = [];
          newer.add(messages);
          await call;
          newer.delete(messages);
          markedRead("a", ...messages);
        },
        () => change({ unreadCount: 0 }),
      ),
    pin: () =>
      callInSteps<ApiResult<null>>(
        (call) => {
          vi.spyOn(nimbro.conversations, "pin").mockReturnValue(call);
          void togglePin(a());
        },
        () => change({ pinnedAt: now() }),
      ),
    mute: () =>
      callInSteps<ApiResult<{ mutedUntil: string }>>(
        (call) => {
          vi.spyOn(nimbro.conversations, "mute").mockReturnValue(call);
          void muteChat(a(), "1h");
        },
        () => {
          const mutedUntil = now();
          change({ mutedUntil });
          return ok({ mutedUntil });
        },
      ),
    close: () =>
      callInSteps<ApiResult<null>>(
        (call) => {
          vi.spyOn(nimbro.conversations, "close").mockReturnValue(call);
          void closeChat(a());
        },
        () => change({ closedAt: now(), unreadCount: 0 }),
      ),
    reopen: () =>
      callInSteps<ApiResult<null>>(
        (call) => {
          vi.spyOn(nimbro.conversations, "close").mockReturnValue(call);
          void reopenChat("a");
        },
        () => change({ closedAt: null }),
      ),
    rename: () =>
      callInSteps<ApiResult<Conversation>>(
        (call) => {
          vi.spyOn(nimbro.conversations, "renameGroup").mockReturnValueOnce(call);
          void groupChanges.rename(a(), "Mine");
        },
        () => changedGroup({ name: "Mine" }),
      ),
    add: () =>
      callInSteps<ApiResult<Conversation>>(
        (call) => {
          vi.spyOn(nimbro.conversations, "addMembers").mockReturnValueOnce(call);
          void groupChanges.add(a(), ["theo"]);
        },
        () => changedGroup({ members: [...a().members, aUser()] }),
      ),
    theirChange: () => [
      () => {
        if (!chats.some(({ id }) => id === "a")) return;
        changedGroup({ name: "Theirs", members: [] });
        tellOfNewList();
      },
      hear,
    ],
    goAndComeBack: () => [
      () => {
        chats = chats.filter(({ id }) => id !== "a");
        tellOfNewList();
      },
      hear,
      () => {
        chats = [aConversation({ id: "a" }), ...chats];
        tellOfNewList();
      },
      hear,
    ],
  };

  async function faultAtEnd() {
    for (let count = 0; count < 4; count++) {
      vi.advanceTimersByTime(PACE_MS);
      await aMoment();
      await aMoment();
    }
    const { ids, byId } = useConversations.getState();
    const shown = ids.flatMap((id) => byId.get(id) ?? []).map(inShort);
    const server = chats.map(inShort);
    return JSON.stringify(shown) === JSON.stringify(server) ? null : { shown, server };
  }
  return { steps, faultAtEnd };
}

type StepName = keyof ReturnType<typeof begin>["steps"];

test.each<StepName[][]>([
  [["load", "message", "read"]],
  [["load", "message", "message"]],
  [["load", "message", "close"]],
  [["load", "close", "reopen"]],
  [["load", "pin", "mute"]],
  [["load", "message", "goAndComeBack"]],
  [["load", "rename", "theirChange"]],
  [["message", "rename", "theirChange"]],
  [["read", "rename", "message"]],
  [["add", "rename", "theirChange"]],
  [["add", "goAndComeBack"]],
])("the list ends as the server has it: %j", async (names) => {
  vi.useFakeTimers({ now: new Date(NOW), toFake: ["setTimeout", "clearTimeout", "Date"] });
  const faults = await inEveryOrder(() => {
    const { steps, faultAtEnd } = begin();
    return { steps: names.map((name) => steps[name]()), faultAtEnd };
  });
  expect(faults).toEqual([]);
});
