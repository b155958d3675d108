// The dialogs about groups, on the main screen's state.
import { useConversation } from "../../chat/basics/conversations";
import { useLoaded } from "../../foundation/useLoaded";
import type { PieceProps } from "../features/feature";
import { groupChanges, useGroups } from "../state/chats/groups";
import { useLeaving } from "../state/chats/leaving";
import { viewPerson } from "../state/profiles";

const loadPeople = () => import("../../chat/groups/dialogs/GroupPeopleDialog");
const loadSettings = () => import("../../chat/groups/dialogs/GroupSettingsDialog");

const stopPicking = () => useGroups.setState({ picking: null });
const closeSettings = () => useGroups.setState({ settingsFor: null });

/** For a group that has left my list there is no dialog. */
export function GroupPeople() {
  const picking = useGroups((groups) => groups.picking);
  const group = useConversation(picking?.groupId ?? null);
  const isShown = picking !== null && (picking.groupId === null || group?.kind === "group");
  const { GroupPeopleDialog } = useLoaded(loadPeople, isShown);
  if (!isShown || !GroupPeopleDialog) return null;
  return <GroupPeopleDialog group={group} changes={groupChanges} onClose={stopPicking} />;
}

/** Makes way while friends are picked, and comes back after that. */
export function GroupSettings({ me }: PieceProps) {
  const { picking, settingsFor } = useGroups();
  const group = useConversation(settingsFor);
  const isShown = picking === null && group?.kind === "group";
  const { GroupSettingsDialog } = useLoaded(loadSettings, isShown);
  if (!isShown || !GroupSettingsDialog) return null;
  return (
    <GroupSettingsDialog
      key={group.id}
      me={me}
      group={group}
      changes={groupChanges}
      onAddPeople={() => useGroups.setState({ picking: { groupId: group.id } })}
      onViewProfile={(person) => {
        closeSettings();
        viewPerson(person);
      }}
      onLeave={() => useLeaving.setState({ leaving: group })}
      onClose={closeSettings}
    />
  );
}
