import { memo } from "react";
import { useConversation } from "../../chat/basics/conversations";
import { useLoaded } from "../../foundation/useLoaded";
import { added } from "../features/all";
import type { PieceProps } from "../features/feature";
import { markedRead, muteChat, togglePin } from "../state/chats/actions";
import { openGroupSettings } from "../state/chats/groups";
import { refreshConversations } from "../state/chats/load";
import { searchThisChat, useMessageSearch } from "../state/messageSearch";
import { openFromList, usePlace } from "../state/place";
import { viewPerson } from "../state/profiles";
import { reportMessage } from "../state/reports";
import { useOpenChatId } from "../useOpenChatId";
import { useSettled } from "../useSettled";

const loadChatView = () => import("../../chat/conversation/ChatView");

function leaveChat(): void {
  openFromList(null);
  void refreshConversations();
}

const PAGES = new Map(added("pages"));

function Page(props: PieceProps) {
  const Shown = PAGES.get(usePlace(({ page }) => page));
  return Shown && <Shown {...props} />;
}

/** The open chat, or else a page. */
export const MainView = memo(function MainView({ me, onSessionExpired }: PieceProps) {
  const chat = useConversation(useOpenChatId());
  // The chat's code holds up neither the first screen nor the first chat.
  const { ChatView } = useLoaded(loadChatView, useSettled() || chat !== undefined);
  const jump = useMessageSearch((search) => search.jump);

  if (!chat) return <Page me={me} onSessionExpired={onSessionExpired} />;
  if (!ChatView) return <div aria-busy />;
  return (
    <ChatView
      key={chat.id}
      me={me}
      conversation={chat}
      onRead={markedRead}
      onLeave={leaveChat}
      onTogglePin={() => togglePin(chat)}
      onMute={(duration) => muteChat(chat, duration)}
      onViewProfile={viewPerson}
      onGroupSettings={() => openGroupSettings(chat)}
      onSearch={() => searchThisChat(chat.id)}
      jumpRequest={jump?.conversationId === chat.id ? jump : undefined}
      onReport={reportMessage}
      onSessionExpired={onSessionExpired}
    />
  );
});
