import { randomUUID } from "node:crypto";
import { type Person, userOf } from "./people";
import { push } from "./sessions";
import type { World } from "./world";

const MINUTE_MS = 60_000;

export interface Message {
  id: string;
  conversationId: string;
  senderId: string;
  body: string;
  createdAt: string;
  editedAt: string | null;
  deleted: boolean;
  replyTo: null;
  event: null;
  attachments: [];
  reactions: [];
  mentions: string[];
}

export interface Chat {
  id: string;
  kind: "dm" | "group";
  name: string | null;
  members: Person[];
  /** Oldest first. */
  messages: Message[];
}

export interface NewChat {
  /** Two people without a name make a direct chat; anything else is a group. */
  members: Person[];
  name?: string;
  /** What was said before, a minute apart and up to a minute ago. Nobody is told of it. */
  messages?: [sender: Person, body: string][];
}

function addMessage(chat: Chat, sender: Person, body: string, time: number): Message {
  if (!chat.members.includes(sender)) throw new Error(`"${sender.username}" is not in this chat.`);
  const message: Message = {
    id: randomUUID(),
    conversationId: chat.id,
    senderId: sender.id,
    body,
    createdAt: new Date(time).toISOString(),
    editedAt: null,
    deleted: false,
    replyTo: null,
    event: null,
    attachments: [],
    reactions: [],
    mentions: [],
  };
  chat.messages.push(message);
  return message;
}

export const chatControls = (world: World) => ({
  addChat({ members, name, messages = [] }: NewChat): Chat {
    const kind = members.length === 2 && name === undefined ? "dm" : "group";
    const chat: Chat = { id: randomUUID(), kind, name: name ?? null, members, messages: [] };
    const start = Date.now() - messages.length * MINUTE_MS;
    for (const [index, [sender, body]] of messages.entries()) {
      addMessage(chat, sender, body, start + index * MINUTE_MS);
    }
    world.chats.set(chat.id, chat);
    return chat;
  },

  /** The person writes in the chat. Every member hears of it, the writer too. */
  say(sender: Person, chat: Chat, body: string): Message {
    const message = addMessage(chat, sender, body, Date.now());
    const people = [userOf(sender)];
    for (const member of chat.members) push(world, member, "message:new", { message, people });
    return message;
  },
});
