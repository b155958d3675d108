import type { Conversation } from "../../../../bridge/records/Conversation";
import { eventText } from "../../../chat/basics/events";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { isMuted } from "../../../chat/basics/mute";
import { chatTitle } from "../../../chat/basics/titles";
import { Badge } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { countText } from "../../../foundation/text/countText";
import { select, useChats } from "../state/chats";
import { useMe } from "../state/me";
import { lineOf, useNameOf } from "../state/texts";
import { ChatFace } from "./ChatFace";
import styles from "./ChatList.module.css";
import { FriendsPlaying } from "./FriendsPlaying";

const CHATS_MAX = 12;

function ChatRow({ chat, isSelected }: { chat: Conversation; isSelected: boolean }) {
  const me = useMe(({ me }) => me?.id) ?? "";
  const nameOf = useNameOf();
  const { lastMessage, unreadCount } = chat;
  const { event, senderId = "" } = lastMessage ?? {};
  const line = lastMessage ? lineOf(lastMessage) : "No messages yet";
  return (
    <li>
      <button
        type="button"
        className={styles.chat}
        aria-current={isSelected}
        onMouseDown={keepFocus}
        onClick={() => select(chat.id)}
      >
        <ChatFace chat={chat} size={36} />
        <span className={styles.words}>
          <span className={styles.name}>
            <EmojiText text={chatTitle(chat)} />
          </span>
          <span className={styles.line}>
            <EmojiText text={event ? eventText(event, senderId, me, nameOf) : line} />
          </span>
        </span>
        {!isSelected && (
          <Badge
            quiet={isMuted(chat)}
            count={unreadCount}
            label={`${countText(unreadCount)} unread`}
          >
            {countText(unreadCount)}
          </Badge>
        )}
      </button>
    </li>
  );
}

export function ChatList({ selected }: { selected: string | null }) {
  const chats = useChats();
  return (
    <section className={styles.column} aria-label="Your chats">
      <h2 className={styles.head}>Chats</h2>
      <ul>
        {chats.slice(0, CHATS_MAX).map((chat) => (
          <ChatRow key={chat.id} chat={chat} isSelected={chat.id === selected} />
        ))}
      </ul>
      <FriendsPlaying />
    </section>
  );
}
