// The messages of the chats that were shown, and who wrote them.
import { create } from "zustand";
import type { Message } from "../../../../bridge/records/Message";
import type { User } from "../../../../bridge/records/User";
import { type Messages, withAdded } from "../../../chat/basics/messageLists";
import { createLoads } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { markIfRead } from "./chats";

/** More than a page: what a long game adds to it. */
const KEPT_MAX = 200;

/** Oldest first, by their chat. One that has not been loaded is not in here. */
export const useMessages = create<ReadonlyMap<string, Messages>>(() => new Map());

export const usePeople = create<ReadonlyMap<string, User>>(() => new Map());

export function takePeople(people: readonly User[] = []): void {
  if (people.length === 0) return;
  const entries = people.map((person) => [person.id, person] as const);
  usePeople.setState((old) => new Map([...old, ...entries]), true);
}

const setMessages = (chatId: string, messages: Messages) =>
  useMessages.setState((old) => new Map(old).set(chatId, messages.slice(-KEPT_MAX)), true);

const loadsOf = (chatId: string) =>
  createLoads(
    () => answerOf(nimbro.conversations.messages(chatId)),
    (answer, heard: readonly Message[]) => {
      if (!answer.ok) return;
      takePeople(answer.data.people);
      setMessages(chatId, heard.reduce(withAdded, answer.data.messages));
      markIfRead(chatId);
    },
  );

const loads = new Map<string, ReturnType<typeof loadsOf>>();

export function loadMessages(chatId: string): void {
  const chat = loads.get(chatId) ?? loadsOf(chatId);
  loads.set(chatId, chat);
  void chat.load();
}

/** From an event, or the answer to my own sending: either may be first. */
export function addMessage(message: Message): void {
  const { conversationId } = message;
  loads.get(conversationId)?.hear(message);
  const messages = useMessages.getState().get(conversationId);
  if (messages) setMessages(conversationId, withAdded(messages, message));
}
