/*
 * Draws sample messages with the chat's own message list, on a chat whose store is filled by hand.
 * Each sample is filled up to a whole message and put into the store on mount. `Rows` then reads
 * the messages back from the store, through the context, and joins them with what only the samples
 * know.
 */
import { useState } from "react";
import type { Message } from "../../bridge/records/Message";
import type { User } from "../../bridge/records/User";
import type { ChatViewProps } from "../chat/conversation/ChatViewProps";
import { ChatContext, type ChatState, useChatState } from "../chat/conversation/chat";
import { createChat } from "../chat/conversation/createChat";
import type { ListItem } from "../chat/conversation/list/items";
import { MessageEntries } from "../chat/messages/MessageEntries";

const person = (username: string, displayName: string): User => ({
  id: username,
  username,
  displayName,
  avatarVersion: null,
});

const ME = person("mira", "Mira Okafor");
const OTHERS = [
  person("theo", "Theo Lindqvist"),
  person("ana", "Ana Duarte"),
  { ...person("jun", "Jun Park"), avatarVersion: "1" },
];

export const minutesAgo = (minutes: number) =>
  new Date(Date.now() - minutes * 60_000).toISOString();

const nothing = () => {};

const VIEW: ChatViewProps = {
  me: ME,
  conversation: {
    id: "garden",
    kind: "group",
    partner: null,
    partnerReadAt: null,
    name: "Night garden",
    createdBy: ME.id,
    members: OTHERS,
    memberCount: OTHERS.length + 1,
    canMessage: true,
    lastMessage: null,
    activityAt: minutesAgo(0),
    unreadCount: 0,
    pinnedAt: null,
    mutedUntil: null,
  },
  onRead: nothing,
};

export type Sample = Partial<Message & Pick<ListItem, "pending">>;

/**
 * The sample is spread last, so what it gives wins over these defaults, even the id. Without one
 * of its own, the third sample gets the id "2".
 */
const messageOf = (sample: Sample, place: number): Message => ({
  id: String(place),
  conversationId: VIEW.conversation.id,
  senderId: ME.id,
  body: "",
  createdAt: minutesAgo(1),
  editedAt: null,
  deleted: false,
  replyTo: null,
  attachments: [],
  reactions: [],
  event: null,
  ...sample,
});

/** Rows in a chat that was never started, and so asks for nothing. A sample's id is its place. */
export function SampleChat({ samples, ...state }: { samples: Sample[] } & Partial<ChatState>) {
  // The initial function runs once for each mount, so the chat outlives renders. New `samples` or
  // `state` given later don't reach its store; a new `key` on the component would start afresh.
  const [chat] = useState(() => {
    const { chat } = createChat(VIEW);
    // `messages` comes after the spread, so the samples win over any messages in `state`.
    chat.store.setState({ ...state, messages: samples.map(messageOf) });
    return chat;
  });
  return (
    <ChatContext value={chat}>
      <div style={{ margin: -20, paddingBottom: 20, background: "var(--paper)", borderRadius: 15 }}>
        <Rows samples={samples} />
      </div>
    </ChatContext>
  );
}

function Rows({ samples }: { samples: Sample[] }) {
  // `pending` is looked up by place, so the store's messages must stay in the order of the
  // samples. A message past the last sample gets null.
  const items = useChatState(({ messages }) => messages).map((message, place) => ({
    key: message.id,
    message,
    pending: samples[place]?.pending ?? null,
  }));
  return <MessageEntries items={items} />;
}
