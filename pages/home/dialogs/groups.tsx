// The dialogs about groups, on the main screen's state.
import { useEffect } from "react";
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

/** A group takes its dialog with it. Else that would open by itself when the group comes back. */
function useGroup(id: string | null, close: () => void) {
  const group = useConversation(id);
  const isGone = id !== null && group?.kind !== "group";
  useEffect(() => {
    if (isGone) close();
  }, [isGone, close]);
  return isGone ? undefined : group;
}

export function GroupPeople() {
  const { picking, settingsFor } = useGroups();
  const group = useGroup(picking?.groupId ?? null, stopPicking);
  const isShown = picking !== null && (picking.groupId === null || group !== undefined);
  // The settings lead here: then it opens at once.
  const { GroupPeopleDialog } = useLoaded(loadPeople, isShown || settingsFor !== null);
  if (!isShown || !GroupPeopleDialog) return null;
  return <GroupPeopleDialog group={group} changes={groupChanges} onClose={stopPicking} />;
}

/** Makes way while friends are picked, and comes back after that. */
export function GroupSettings({ me }: PieceProps) {
  const { picking, settingsFor } = useGroups();
  const group = useGroup(settingsFor, closeSettings);
  const { GroupSettingsDialog } = useLoaded(loadSettings, group !== undefined);
  if (!group || !GroupSettingsDialog) return null;
  return (
    <GroupSettingsDialog
      key={group.id}
      me={me}
      group={group}
      changes={groupChanges}
      hidden={picking !== null}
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
