// The chats, and which of them the open overlay shows.
import { create } from "zustand";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { Message } from "../../../../bridge/records/Message";
import { latestFirst } from "../../../chat/basics/titles";
import { whereToWrite } from "../../../foundation/answers/lateAnswers";
import { serverCopy } from "../../../foundation/answers/serverCopy";
import { nimbro } from "../../../foundation/bridge";
import { dismissToast, useOverlay } from "../basics/overlay";

type Chats = readonly Conversation[];

/** The latest activity first. */
export const useChats = create<Chats>(() => []);

/** Until then, nobody knows that there are none. */
export const useHasLoaded = create(() => ({ hasLoaded: false }));

export const useSelected = create<{ chatId: string | null }>(() => ({ chatId: null }));

export const select = (chatId: string) => useSelected.setState({ chatId });

const holds = (chats: Chats, chatId: string) => chats.some(({ id }) => id === chatId);

function onAnswer({ ok }: ApiResult<unknown>): void {
  if (ok) useHasLoaded.setState({ hasLoaded: true });
  const chats = useChats.getState();
  const first = chats.find(({ unreadCount }) => unreadCount > 0) ?? chats[0];
  if (first && useSelected.getState().chatId === null) select(first.id);
}

const chatList = serverCopy(useChats, {
  ask: nimbro.conversations.list,
  take: (_, chats) => chats.toSorted((one, other) => latestFirst(one.activityAt, other.activityAt)),
  onAnswer,
});

export const loadChats = chatList.load;

/** May run on top of a list that knows the message, and then changes nothing. */
function withMessage(chats: Chats, message: Message, isMine: boolean): Chats {
  const chat = chats.find(({ id }) => id === message.conversationId);
  const { lastMessage } = chat ?? {};
  const isKnown =
    lastMessage?.id === message.id || (lastMessage?.createdAt ?? "") > message.createdAt;
  if (!chat || isKnown) return chats;
  const next = {
    ...chat,
    lastMessage: message,
    activityAt: message.createdAt,
    unreadCount: isMine ? 0 : chat.unreadCount + 1,
  };
  return [next, ...chats.filter((each) => each !== chat)];
}

export const noteMessage = (message: Message, isMine: boolean) =>
  chatList.hear((chats) => withMessage(chats, message, isMine));

const asRead = (chats: Chats, chatId: string): Chats =>
  chats.map((chat) => (chat.id === chatId ? { ...chat, unreadCount: 0 } : chat));

/** For a chat whose newest messages are there: they are read only if it is in front of somebody. */
export function markIfRead(chatId: string): void {
  const isSelected = useSelected.getState().chatId === chatId;
  const { open } = useOverlay.getState().state;
  if (!open || !isSelected || !holds(useChats.getState(), chatId)) return;
  void chatList.change(`read:${chatId}`, {
    show: (chats) => asRead(chats, chatId),
    send: () => nimbro.conversations.markRead(chatId),
  });
}

export async function openChatWith(userId: string): Promise<void> {
  const asking = chatList.write(nimbro.conversations.openDm(userId));
  const [answer, isHere, goBack] = await whereToWrite(asking, useSelected.getState);
  if (answer?.ok) {
    const chat = answer.data;
    chatList.hear((chats) => (holds(chats, chat.id) ? chats : [chat, ...chats]));
    if (isHere) return select(chat.id);
  }
  goBack();
}

/** The chat may be newer than the list. */
export function openFromToast(key: string, chatId: string): void {
  select(chatId);
  dismissToast(key);
  if (!holds(useChats.getState(), chatId)) void loadChats();
}
