import { memo } from "react";
import type { User } from "../../../bridge/records/User";
import { STATUS_LABEL } from "../../foundation/avatars/presence";
import { Firefly } from "../../foundation/brand/Firefly";
import { Badge } from "../../foundation/controls/Badge";
import { atItem } from "../../foundation/dock/atItem";
import { Bar } from "../../foundation/dock/Bar";
import { Item } from "../../foundation/dock/Item";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { ChatIcon } from "../../foundation/icons/people";
import { countText } from "../../foundation/text/countText";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { usePresenceOf } from "../../people/basics/presence";
import { useChatIds, useConversation } from "../basics/conversations";
import { expandChat, minimizeChat, toggleAllChats, useDock } from "../basics/dock";
import { isMuted } from "../basics/mute";
import { raising } from "../basics/raising";
import { chatTitle } from "../basics/titles";
import styles from "./DockBar.module.css";
import { DockFace } from "./DockFace";
import { faceIds } from "./faces";

interface Props {
  me: User;
  isDown: boolean;
  night: boolean;
  onHome: () => void;
}

/** The way home, the faces of my chats, and the way to all of them. */
export function DockBar({ me, isDown, night, onHome }: Props) {
  const { open, isRaised, listsAll } = useDock();
  const people = useChatIds((list) => faceIds(list, open, "dm"));
  const groups = useChatIds((list) => faceIds(list, open, "group"));
  return (
    <Bar
      label="Your Nimbro chats"
      raising={raising}
      isRaised={isRaised}
      isDown={isDown}
      isClear={night}
    >
      <Item
        label="Back to Nimbro home"
        tip="Back to Nimbro"
        at={atItem("home")}
        onClick={() => onHome()}
      >
        <Firefly width={34} />
      </Item>
      {[people, groups].map((ids) =>
        ids.map((id, index) => <Face key={id} id={id} me={me} isFirst={index === 0} />),
      )}
      <Item
        label={listsAll ? "All your chats (open)" : "All your chats"}
        tip="All chats"
        at={atItem("all")}
        isFirst
        isRunning={listsAll}
        aria-haspopup="dialog"
        aria-expanded={listsAll}
        onClick={toggleAllChats}
      >
        <ChatIcon size={24} />
      </Item>
    </Bar>
  );
}

interface FaceProps {
  id: string;
  me: User;
  isFirst: boolean;
}

const Face = memo(function Face({ id, me, isFirst }: FaceProps) {
  const chat = useConversation(id);
  const presence = usePresenceOf(chat?.partner?.id);
  const isShown = useDock(({ expandedId }) => expandedId === id);
  const isOpen = useDock(({ open }) => open.includes(id));
  const isQuiet = useMinuteClock(({ now }) => chat !== undefined && isMuted(chat, now));
  if (!chat) return null;

  const title = chatTitle(chat);
  const { unreadCount } = chat;
  const status = presence && STATUS_LABEL[presence.status];
  const isAway = presence?.status === "offline";
  const label = [title, unreadCount > 0 && `${unreadCount} unread`, status];
  return (
    <Item
      label={label.filter(Boolean).join(", ") + (isOpen ? " (chat open)" : "")}
      tip={
        <>
          <EmojiText text={title} />
          {status && <small data-status={presence.status}> · {status}</small>}
        </>
      }
      at={atItem(id)}
      mark={
        unreadCount > 0 && !isQuiet && <Badge count={unreadCount}>{countText(unreadCount)}</Badge>
      }
      hopId={isShown ? undefined : id}
      isRound={chat.kind === "dm"}
      hasChat={isShown}
      isRunning={isOpen}
      isFirst={isFirst}
      onClick={() => (isShown ? minimizeChat() : expandChat(id))}
    >
      <span className={isAway ? styles.away : undefined}>
        <DockFace chat={chat} me={me} size={50} presence={isAway ? undefined : presence} />
      </span>
    </Item>
  );
});
