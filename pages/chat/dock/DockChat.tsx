import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { STATUS_LABEL } from "../../foundation/avatars/presence";
import { Badge } from "../../foundation/controls/Badge";
import { IconButton } from "../../foundation/controls/IconButton";
import { atItem } from "../../foundation/dock/atItem";
import { Over } from "../../foundation/dock/Over";
import { Pill, Pills } from "../../foundation/dock/Pills";
import { PhoneIcon } from "../../foundation/icons/calls";
import { LinkOutIcon } from "../../foundation/icons/editing";
import { useLayer } from "../../foundation/layers/useLayer";
import { firstName } from "../../people/basics/names";
import { usePresenceOf } from "../../people/basics/presence";
import { useConversation } from "../basics/conversations";
import { closeDockChat, expandChat, minimizeChat, useDock } from "../basics/dock";
import { chatTitle, memberCountLabel } from "../basics/titles";
import type { ChatViewProps } from "../conversation/ChatViewProps";
import { AWAY, DockFace } from "./DockFace";
import { MiniChat } from "./MiniChat";
import { MiniFrame } from "./MiniFrame";

const NOTHING_LIT = { highlight: null };

interface Props extends Pick<ChatViewProps, "me" | "onRead"> {
  chat: Conversation;
  /** A press in there is not outside. */
  dock: HTMLElement | null;
  beside?: boolean;
  onOpenFull: (conversationId: string) => void;
  onCall: (chat: Conversation) => void;
}

/** The chat that is shown, over its face. A press elsewhere folds it, unless it stands beside a game. */
export function DockChat({ me, chat, dock, beside, onOpenFull, onCall, onRead }: Props) {
  const { id, partner, canMessage } = chat;
  const presence = usePresenceOf(partner?.id) ?? AWAY;
  const box = useLayer({ onClose: minimizeChat, anchor: dock, beside, apart: beside });
  const title = chatTitle(chat);

  function openFull(): void {
    closeDockChat(id);
    onOpenFull(id);
  }

  return (
    <Over ref={box} width={360} height="min(470px, 100vh - 140px)" style={atItem(id)}>
      <MiniFrame
        label={`Chat with ${title}`}
        picture={
          <DockFace chat={chat} me={me} size={38} presence={partner ? presence : undefined} />
        }
        title={title}
        line={
          partner ? (
            <span data-status={presence.status}>{STATUS_LABEL[presence.status]}</span>
          ) : (
            memberCountLabel(chat.memberCount)
          )
        }
        ways={
          <>
            {canMessage && (
              <IconButton
                label="Voice call"
                title="Voice call (opens Nimbro)"
                onClick={() => onCall(chat)}
              >
                <PhoneIcon size={18} />
              </IconButton>
            )}
            <IconButton label="Open in Nimbro" onClick={openFull}>
              <LinkOutIcon />
            </IconButton>
          </>
        }
        onMinimize={minimizeChat}
        onClose={() => closeDockChat(id)}
      >
        <MiniChat me={me} title={title} opened={NOTHING_LIT} conversation={chat} onRead={onRead} />
      </MiniFrame>
    </Over>
  );
}

/** The chats that wait aside. */
export function ChatPills({ me }: { me: User }) {
  const { open, expandedId } = useDock();
  const waiting = open.filter((id) => id !== expandedId);
  if (waiting.length === 0) return null;
  return (
    <Pills>
      {waiting.map((id) => (
        <ChatPill key={id} id={id} me={me} />
      ))}
    </Pills>
  );
}

function ChatPill({ id, me }: { id: string; me: User }) {
  const chat = useConversation(id);
  if (!chat) return null;
  const { partner, unreadCount } = chat;
  const title = chatTitle(chat);
  return (
    <Pill
      label={`${title}'s chat, minimized${unreadCount > 0 ? `, ${unreadCount} unread` : ""}`}
      picture={<DockFace chat={chat} me={me} size={36} />}
      name={partner ? firstName(partner) : title}
      mark={unreadCount > 0 && <Badge count={unreadCount} />}
      onClick={() => expandChat(id)}
    />
  );
}
