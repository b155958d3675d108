import { useEffect, useState } from "react";
import { useStore } from "zustand";
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { Badge } from "../../foundation/controls/Badge";
import { Edge } from "../../foundation/dock/Edge";
import { useWritesInPage } from "../../foundation/dock/useWritesInPage";
import { useLinger } from "../../foundation/motion/useLinger";
import { useConversation, useConversations } from "../basics/conversations";
import { closeDock, useDock } from "../basics/dock";
import { isMuted } from "../basics/mute";
import { raising } from "../basics/raising";
import type { ChatViewProps } from "../conversation/ChatViewProps";
import { AllChats } from "./all/AllChats";
import { DockBar } from "./DockBar";
import styles from "./DockBar.module.css";
import { ChatPills, DockChat } from "./DockChat";
import { PeekCard } from "./PeekCard";
import { createPeek } from "./peek";

const HINT_MAX = 9;

interface Props {
  me: User;
  /** It lies over a dark scene, and not over what people read. */
  night: boolean;
  /** What it lies over goes on, as a game does: there a chat stays open until it is put away. */
  beside?: boolean;
  onHome: () => void;
  /** In the main window. */
  onOpenFull: (conversationId: string) => void;
  onCall: (chat: Conversation) => void;
  onRead: ChatViewProps["onRead"];
  /** Gives the id of the direct chat with a friend, or null once it has told why there is none. */
  onStartDm: (userId: string) => Promise<string | null>;
}

/** My chats at the lower edge of the window, where their list is not on screen. */
export function DmDock({ me, night, onHome, onStartDm, ...chatProps }: Props) {
  const { isRaised, listsAll, expandedId } = useDock();
  const chat = useConversation(expandedId);
  const isUp = isRaised || listsAll || chat !== undefined;
  const { shown, leaving } = useLinger(isUp);
  const isAside = useWritesInPage() && !isRaised && !listsAll;
  const [dock, setDock] = useState<HTMLElement | null>(null);
  const [peek] = useState(createPeek);
  const isPeeking = useStore(peek.store, ({ message }) => message !== null);

  useEffect(() => peek.start(), [peek]);
  useEffect(() => closeDock, []);

  return (
    <div ref={setDock}>
      {shown && <DockBar me={me} isDown={leaving || isAside} night={night} onHome={onHome} />}
      {!isUp && <PeekCard me={me} peek={peek} />}
      <Edge
        raising={raising}
        title="Your Nimbro chats"
        height={14}
        hint={(!shown || isAside) && !isPeeking && <Unread />}
        ground={night && !chatProps.beside ? "var(--sky-low)" : undefined}
      />
      {/* For whoever has no pointer to bring to the edge. The card, which goes as the dock rises, comes first. */}
      {!shown && (
        <button
          type="button"
          aria-label="Show your Nimbro chats"
          className={styles.wayIn}
          onFocus={raising.enter}
        />
      )}
      {isUp && <ChatPills me={me} />}
      {listsAll && <AllChats me={me} dock={dock} onHome={onHome} onStartDm={onStartDm} />}
      {chat && <DockChat key={chat.id} me={me} chat={chat} dock={dock} {...chatProps} />}
    </div>
  );
}

/** In how many chats there is something new. */
function Unread() {
  const count = useConversations(
    ({ byId }) =>
      [...byId.values()].filter((chat) => chat.unreadCount > 0 && !isMuted(chat)).length,
  );
  return <Badge count={count}>{count > HINT_MAX ? `${HINT_MAX}+` : count}</Badge>;
}
