import { GroupsPage } from "../../chat/groups/page/GroupsPage";
import type { GroupsPageActions } from "../../chat/groups/page/GroupsPageActions";
import type { PieceProps } from "../features/feature";
import { muteChat, togglePin } from "../state/chats/actions";
import { openGroupSettings, reorderGroups, startGroup, useGroups } from "../state/chats/groups";
import { useLeaving } from "../state/chats/leaving";
import { openFromList } from "../state/place";

const ACTIONS: GroupsPageActions = {
  onOpen: openFromList,
  onNewGroup: startGroup,
  onTogglePin: togglePin,
  onMute: muteChat,
  onGroupSettings: openGroupSettings,
  onLeave: (leaving) => useLeaving.setState({ leaving }),
  onReorder: reorderGroups,
};

/** The Groups page, on the main screen's state. */
export function Groups({ me }: PieceProps) {
  const notice = useGroups((groups) => groups.notice);
  return <GroupsPage me={me} notice={notice} actions={ACTIONS} />;
}
