import { memo } from "react";
import type { User } from "../../../bridge/records/User";
import { useConversation } from "../../chat/basics/conversations";
import { useLoaded } from "../../foundation/useLoaded";
import { markedRead, muteChat, togglePin } from "../state/chats/actions";
import { refreshConversations } from "../state/chats/load";
import { openFromList } from "../state/place";
import { useOpenChatId } from "../useOpenChatId";
import { useSettled } from "../useSettled";
import { Friends } from "./Friends";

const loadChatView = () => import("../../chat/conversation/ChatView");

function leaveChat(): void {
  openFromList(null);
  void refreshConversations();
}

interface Props {
  me: User;
  onSessionExpired: () => void;
}

/** The open chat, or else the Friends page. */
export const MainView = memo(function MainView({ me, onSessionExpired }: Props) {
  const chat = useConversation(useOpenChatId());
  // The chat's code holds up neither the first screen nor the first chat.
  const { ChatView } = useLoaded(loadChatView, useSettled() || chat !== undefined);

  if (!chat) return <Friends />;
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
      onSessionExpired={onSessionExpired}
    />
  );
});
