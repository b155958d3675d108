import { expect, test, vi } from "vitest";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { Conversation } from "../../../bridge/records/Conversation";
import { chatProps, hostHas } from "../../../tests/pages/chat";
import { host, nimbro } from "../../../tests/pages/host";
import { ok } from "../../../tests/pages/mainScreen";
import { callInSteps, inEveryOrder } from "../../../tests/pages/orders";
import { aConversation } from "../../../tests/records";
import { createChat } from "../conversation/createChat";
import { clear, undoClear } from "./clearing";

const NOON = "2025-03-03T12:00:00.000Z";
const conversationId = aConversation().id;

test("a clearing and its undo start the chat over once each, in whatever order they are heard of", async () => {
  const faults = await inEveryOrder(() => {
    let clearedAt: string | null = null;
    const told: AppEvent[] = [];
    hostHas([]);
    const props = chatProps();
    const { chat, start, takeProps } = createChat(props);
    const end = start();
    const times: (string | null)[] = [];
    chat.store.subscribe((state, old) => {
      if (state.clearedAt !== old.clearedAt) times.push(state.clearedAt);
    });

    const request = vi.spyOn(nimbro.tools, "request");
    const calling = (make: () => unknown, next: string | null) =>
      callInSteps<ApiResult<unknown>>(
        (call) => {
          request.mockReturnValueOnce(call);
          make();
        },
        () => {
          clearedAt = next;
          told.push({ type: "conversation:cleared", conversationId, clearedAt });
          return ok({ clearedAt, previous: null });
        },
      );
    const summary = callInSteps<Conversation>(
      (call) => void call.then((conversation) => takeProps({ ...props, conversation })),
      () => aConversation({ clearedAt }),
    );
    const hear = async () => host.sends(...told.splice(0));
    return {
      steps: [
        [...calling(() => clear(chat), NOON), ...calling(() => undoClear(chat), null)],
        [hear],
        summary,
      ],
      async faultAtEnd() {
        await hear();
        end();
        return times.length === 2 && times[1] === null ? null : times;
      },
    };
  });
  expect(faults.slice(0, 2)).toEqual([]);
});
