import { Button } from "../../foundation/controls/Button";
import { AddFriendIcon } from "../../foundation/icons/people";
import type { FriendActions } from "./FriendActions";

export function AddFriendButton({ onAdd }: Pick<FriendActions, "onAdd">) {
  return (
    <Button small onClick={() => onAdd("search")}>
      <AddFriendIcon size={18} />
      Add friend
    </Button>
  );
}
