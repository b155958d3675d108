// What changes loaded messages: events, and the answers to what I do to a message.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { AppEvent, AppEventOf } from "../../../../bridge/records/AppEvent";
import type { Message } from "../../../../bridge/records/Message";
import { createHearing } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { afterChange, type Messages } from "../../basics/messageLists";
import type { LoadedPage } from "../../basics/prefetch";
import type { Chat, HasChange } from "../chat";

interface Needs extends Pick<Chat, "store" | "conversationId" | "showNotice"> {
  /** The message as the server has it by now. */
  fetchAgain: (messageId: string) => Promise<Message | undefined>;
}

export function createChanges({ store, conversationId, showNotice, fetchAgain }: Needs) {
  const { note, during } = createHearing<AppEvent>();
  /**
   * Steps when the line is back. No event has told what went by meanwhile, so nobody knows whether an
   * answer that was on its way is older or newer: the server is asked again.
   */
  let returns = 0;

  const withChanges = (messages: Messages, heard: readonly AppEvent[]) =>
    heard.reduce((list, event) => afterChange(list, conversationId, event), messages);

  function take(event: AppEvent): void {
    store.setState(({ messages }) => ({ messages: withChanges(messages, [event]) }));
    note(event);
  }

  /**
   * Events come in order: those that tell of the message without my change are older than the
   * answer. Null when one has told of the change already.
   */
  function newsIn(answer: Message, heard: readonly AppEvent[], hasChange: HasChange) {
    const isAbout = (event: AppEvent): event is AppEventOf<"message:updated"> =>
      event.type === "message:updated" && event.message.id === answer.id;
    // The server may have put the change in words of its own. Then nobody can tell, and all count.
    const isClear = hasChange(answer, answer);
    const isTold = heard
      .filter(isAbout)
      .some(({ message }) => message.deleted || !isClear || hasChange(message, answer));
    const others = heard.filter((event) => !isAbout(event));
    return isTold ? null : withChanges([answer], others)[0];
  }

  /** Messages with all that has happened to them since they were asked for. */
  async function load(
    ask: () => Promise<ApiResult<LoadedPage>>,
  ): Promise<ApiResult<LoadedPage> | null> {
    const asked = returns;
    const [answer, heard] = await during(answerOf(ask()));
    if (!answer?.ok) return answer;
    if (asked !== returns) return load(ask);
    const messages = withChanges(answer.data.messages, heard);
    return { ok: true, data: { ...answer.data, messages } };
  }

  const takeAnswer: Chat["takeAnswer"] = async (id, call, hasChange, tell = showNotice) => {
    const asked = returns;
    const calling = answerOf(call, tell).then(async (answer) => {
      const isInDoubt = answer?.ok && asked !== returns;
      return { answer, newest: isInDoubt ? await fetchAgain(id) : null };
    });
    const [{ answer, newest }, heard] = await during(calling);
    if (answer?.ok) {
      const message = newest ?? newsIn(answer.data, heard, hasChange);
      if (message) take({ type: "message:updated", message });
    }
    return answer;
  };

  return {
    take,
    load,
    takeAnswer,

    noteReturn(): void {
      returns++;
    },
  };
}
