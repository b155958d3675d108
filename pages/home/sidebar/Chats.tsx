import type { User } from "../../../bridge/records/User";
import { ChatList } from "../../chat/list/ChatList";
import type { ChatListActions } from "../../chat/list/ChatListProps";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { closeChat, muteChat, reorderPins, togglePin } from "../state/chats/actions";
import { openGroupSettings, startGroup } from "../state/chats/groups";
import { useLeaving } from "../state/chats/leaving";
import { openResult, useChatResults, useChatSearch } from "../state/chats/search";
import { openListedNebula } from "../state/constellations";
import { findUsername } from "../state/friends/dialogs";
import { searchAllChats } from "../state/messageSearch";
import { openFromList, showFriends, usePlace } from "../state/place";
import { viewPerson } from "../state/profiles";
import { useOpenChatId } from "../useOpenChatId";
import styles from "./Sidebar.module.css";

const RESTRICTED_ACTIONS: ChatListActions = {
  onOpen: openFromList,
  onOpenResult: openResult,
  onTogglePin: togglePin,
  onMute: muteChat,
  onCloseChat: closeChat,
  onReorderPins: reorderPins,
  onLeaveGroup: (leaving) => useLeaving.setState({ leaving }),
  onNewMessage: () => showFriends("all"),
  onNewGroup: startGroup,
  onGroupSettings: openGroupSettings,
  onSearchMessages: searchAllChats,
  onViewProfile: viewPerson,
};
const ACTIONS: ChatListActions = {
  ...RESTRICTED_ACTIONS,
  onFindUsername: findUsername,
  onOpenNebula: openListedNebula,
};

/** The chat list, on the main screen's state. */
export function Chats({ me }: { me: User }) {
  const restricted = useMyAccount((account) => account.restricted);
  const openChatId = useOpenChatId();
  const openNebula = usePlace((place) => place.openNebula);
  const query = useChatSearch(({ chatQuery }) => chatQuery);
  return (
    <div className={styles.chats}>
      <ChatList
        me={me}
        openChatId={openNebula?.conversationId ?? openChatId}
        query={query}
        {...useChatResults()}
        actions={restricted ? RESTRICTED_ACTIONS : ACTIONS}
      />
    </div>
  );
}
