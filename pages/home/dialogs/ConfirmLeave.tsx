import type { Conversation } from "../../../bridge/records/Conversation";
import { chatTitle } from "../../chat/basics/titles";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { useBusyIds } from "../../people/basics/busy";
import type { PieceProps } from "../features/feature";
import { leaveGroup } from "../state/chats/actions";
import { useLeaving } from "../state/chats/leaving";

function whatLeavingMeans({ memberCount, createdBy }: Conversation, myId: string): string {
  if (memberCount <= 1)
    return "You're the last one here, so the group and its messages will be deleted.";
  return createdBy === myId
    ? "You won't get its messages anymore, and whoever has been in the group longest becomes the owner. Someone in the group can add you back later."
    : "You won't get its messages anymore. Someone in the group can add you back later.";
}

export function ConfirmLeave({ me }: PieceProps) {
  const { leaving } = useLeaving();
  const busy = useBusyIds();
  if (!leaving) return null;
  return (
    <ConfirmDialog
      danger
      title={`Leave ${chatTitle(leaving)}?`}
      message={whatLeavingMeans(leaving, me.id)}
      confirmLabel="Leave group"
      busy={busy.has(leaving.id)}
      onConfirm={leaveGroup}
      onCancel={() => useLeaving.setState({ leaving: null })}
    />
  );
}
