import type { Conversation } from "../../../../bridge/records/Conversation";
import { Dialog } from "../../../foundation/dialogs/Dialog";
import type { GroupChanges } from "../GroupChanges";

interface Props {
  /** To which the friends are added; without it they make a new group. */
  group: Conversation | undefined;
  changes: Pick<GroupChanges, "create" | "add">;
  onClose: () => void;
}

export function GroupPeopleDialog({ onClose }: Props) {
  return (
    <Dialog aria-label="Create group" onClose={onClose}>
      Create group
    </Dialog>
  );
}
