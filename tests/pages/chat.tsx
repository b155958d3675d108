// A chat for the unit test of a piece that is drawn inside one.
import { render } from "@testing-library/react";
import type { ReactNode } from "react";
import { onTestFinished, vi } from "vitest";
import type { Message } from "../../bridge/records/Message";
import type { ChatViewProps } from "../../pages/chat/conversation/ChatViewProps";
import { ChatContext } from "../../pages/chat/conversation/chat";
import { createChat } from "../../pages/chat/conversation/createChat";
import { aConversation, aMessage, aUser } from "../records";
import { host, nimbro, settle } from "./host";

export const chatProps = (changes: Partial<ChatViewProps> = {}): ChatViewProps => ({
  me: aUser(),
  conversation: aConversation(),
  onRead: vi.fn(),
  ...changes,
});

/** Messages "m<from>" to "m<to>", a second apart. */
export const messagesFrom = (from: number, to: number): Message[] =>
  Array.from({ length: to - from + 1 }, (_, index) =>
    aMessage({
      id: `m${from + index}`,
      createdAt: new Date(Date.UTC(2025, 2, 3, 12, 0, from + index)).toISOString(),
    }),
  );

/** The host's answer to a question for messages. */
export const aPage = (messages: Message[], hasMore = false) => ({
  ok: true as const,
  data: { messages, hasMore, people: [] },
});

/** The host of a chat that holds these messages. */
export function hostHas(messages: Message[], hasMore = false): void {
  host.answers("conversations.messages", aPage(messages, hasMore));
  host.answers("conversations.markRead", { ok: true, data: null });
}

/** The same, page by page. Gives a way to see before which messages pages were asked for. */
export function serverHas(all: Message[], pageSize = 50) {
  hostHas([]);
  const asking = vi.spyOn(nimbro.conversations, "messages").mockClear();
  asking.mockImplementation(async (_, before) => {
    const end = before ? all.findIndex(({ id }) => id === before) : all.length;
    return aPage(all.slice(Math.max(0, end - pageSize), end), end > pageSize);
  });
  return () => asking.mock.calls.map(([, before]) => before);
}

/** A chat without a screen, open until `end` or the end of the test. */
export async function startChat(props?: Partial<ChatViewProps>) {
  const hands = createChat(chatProps(props));
  const end = hands.start();
  onTestFinished(end);
  await settle();
  return { ...hands, end };
}

/**
 * Draws a piece in a real chat that has loaded its messages and follows the host's events:
 *
 *     const chat = await renderInChat(<Composer />, { messages: [aMessage()] });
 */
export async function renderInChat(
  piece: ReactNode,
  { messages = [], ...props }: Partial<ChatViewProps> & { messages?: Message[] } = {},
) {
  hostHas(messages);
  const { chat } = await startChat(props);
  await settle(() => render(<ChatContext value={chat}>{piece}</ChatContext>));
  return chat;
}
