import { memo, useMemo } from "react";
import type { User } from "../../../bridge/records/User";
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
import { FriendBroadcast } from "./FriendBroadcast";
import { Nebula } from "./Nebula";

async function loadChatView() {
  const [chat, calls] = await Promise.all([
    import("../../chat/conversation/ChatView"),
    import("../../calls/beside/ChatCalls"),
  ]);
  return { ...chat, ...calls };
}
type ChatCode = Awaited<ReturnType<typeof loadChatView>>;

function leaveChat(): void {
  openFromList(null);
  void refreshConversations();
}

/** The same elements for as long as the chat is open: its news draw no header anew. */
function useCallPieces({ CallButtons, ChatCall }: Partial<ChatCode>, id: string, me: User) {
  return useMemo(
    () => ({
      callButtons: CallButtons && <CallButtons chatId={id} />,
      callStrip: ChatCall && <ChatCall chatId={id} me={me} />,
    }),
    [CallButtons, ChatCall, id, me],
  );
}

const PAGES = new Map(added("pages"));

function Page(props: PieceProps) {
  const Shown = PAGES.get(usePlace(({ page }) => page));
  return Shown && <Shown {...props} />;
}

/** A friend's broadcast, the open chat or nebula, or else a page. */
export const MainView = memo(function MainView({ me }: PieceProps) {
  const broadcast = usePlace((place) => place.broadcast);
  const chat = useConversation(useOpenChatId());
  // The chat's code holds up neither the first screen nor the first chat.
  const code = useLoaded(loadChatView, useSettled() || chat !== undefined);
  const { ChatView } = code;
  const callPieces = useCallPieces(code, chat?.id ?? "", me);
  const nebula = usePlace((place) => place.openNebula);
  const arrival = usePlace((place) => place.arrival);
  const jump = useMessageSearch((search) => search.jump);

  if (broadcast) return <FriendBroadcast broadcast={broadcast} />;
  if (!chat && nebula) return <Nebula key={nebula.nebulaId} me={me} nebula={nebula} />;
  if (!chat) return <Page me={me} />;
  if (!ChatView) return <div aria-busy />;
  return (
    <ChatView
      key={chat.id}
      me={me}
      conversation={chat}
      {...callPieces}
      onRead={markedRead}
      onLeave={leaveChat}
      onTogglePin={() => togglePin(chat)}
      onMute={(duration) => muteChat(chat, duration)}
      onViewProfile={viewPerson}
      onGroupSettings={() => openGroupSettings(chat)}
      onSearch={() => searchThisChat(chat.id)}
      arrival={arrival}
      jumpRequest={jump?.conversationId === chat.id ? jump : undefined}
      onReport={reportMessage}
    />
  );
});
