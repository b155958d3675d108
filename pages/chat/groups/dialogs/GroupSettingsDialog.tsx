import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { Dialog } from "../../../foundation/dialogs/Dialog";
import type { GroupChanges } from "../GroupChanges";

interface Props {
  me: User;
  group: Conversation;
  changes: GroupChanges;
  onAddPeople: () => void;
  onViewProfile: (person: User) => void;
  onLeave: () => void;
  onClose: () => void;
}

export function GroupSettingsDialog({ onClose }: Props) {
  return (
    <Dialog aria-label="Group settings" onClose={onClose}>
      Group settings
    </Dialog>
  );
}
