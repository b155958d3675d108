import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { ChatPin } from "../../../bridge/records/ChatPin";
import type { ScheduledMessage } from "../../../bridge/records/ScheduledMessage";
import { chatProps, hostHas } from "../../../tests/pages/chat";
import { host, nimbro } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { aMoment, callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { aConversation, aMessage } from "../../../tests/records";
import { scheduled } from "../basics/chatTools";
import { changeScheduled, followScheduled, schedule, scheduledOf } from "../later/laterList";
import { followPins, pinsOf, setPinned } from "../pins/pinList";
import type { Chat } from "./chat";
import { createChat } from "./createChat";

const SOON = new Date("2030-01-01T09:00:00.000Z");
const conversationId = aConversation().id;
const pin = (id: string): ChatPin => ({ message: aMessage({ id }), pinnedBy: null });
const waiting = (id: string): ScheduledMessage => ({
  id,
  body: id,
  sendAt: SOON.toISOString(),
  failed: null,
});

const PINS = {
  event: "pins:changed" as const,
  follow: followPins,
  shown: (chat: Chat) =>
    pinsOf(chat)
      .getState()
      .pinList.map(({ message }) => message.id),
  listed: (ids: readonly string[]) => ({ pins: ids.map(pin), canPin: true }),
  add: (chat: Chat, id: string) => setPinned(chat, id, true),
  added: (_: string, ids: readonly string[]) => ({ pins: ids.map(pin) }),
  remove: (chat: Chat, id: string) => setPinned(chat, id, false),
};

const SCHEDULED = {
  event: "scheduled:changed" as const,
  follow: followScheduled,
  shown: (chat: Chat) =>
    scheduledOf(chat)
      .getState()
      .list.map(({ id }) => id),
  listed: (ids: readonly string[]) => ({ scheduled: ids.map(waiting) }),
  add: (chat: Chat, id: string) => schedule(chat, id, SOON),
  added: (id: string) => ({ scheduled: waiting(id) }),
  remove: (chat: Chat, id: string) => changeScheduled(chat, scheduled.remove(conversationId, id)),
};

test.each([
  ["pins", PINS],
  ["scheduled messages", SCHEDULED],
])("a chat's %s end as the server has them, whoever changes them", async (_, list) => {
  const faults = await inEveryOrder(() => {
    let server = ["old"];
    const told: AppEvent[] = [];
    const change = (ids: string[]) => {
      server = ids;
      told.push({ type: list.event, conversationId });
    };
    const hear = async () => host.sends(...told.splice(0));

    hostHas([]);
    const request = vi.spyOn(nimbro.tools, "request");
    request.mockImplementation(async () => {
      await aMoment();
      return ok(list.listed(server));
    });
    const { chat } = createChat(chatProps());
    const stop = list.follow(chat);

    const calling = (
      make: (chat: Chat, id: string) => unknown,
      id: string,
      handle: () => unknown,
    ) =>
      callInSteps<ApiResult<unknown>>(
        (call) => {
          request.mockReturnValueOnce(call);
          make(chat, id);
        },
        () => ok(handle()),
      );
    return {
      steps: [
        calling(list.add, "mine", () => {
          change([...server, "mine"]);
          return list.added("mine", server);
        }),
        calling(list.remove, "old", () => {
          change(server.filter((id) => id !== "old"));
          return list.added("old", server);
        }),
        [() => change([...server, "theirs"])],
        [hear],
      ],
      async faultAtEnd() {
        await hear();
        for (let count = 0; count < 5; count++) await aMoment();
        stop();
        const shown = list.shown(chat);
        return shown.join() === server.join() ? null : { shown, server };
      },
    };
  });
  expect(faults).toEqual([]);
});
