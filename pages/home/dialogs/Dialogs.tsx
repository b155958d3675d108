import type { User } from "../../../bridge/records/User";
import { useDialogs } from "../state/dialogs";
import { Shortcuts, Switcher } from "./byKeyboard";
import { ConfirmFriendAction, ConfirmLeave } from "./confirmations";
import { AddFriend, FollowFriendLink } from "./newFriends";

/** Every dialog of the main screen. They stand beside the frame, and stay when that is covered. */
export function Dialogs({ me, onSessionExpired }: { me: User; onSessionExpired: () => void }) {
  const { leaving, confirm } = useDialogs();
  return (
    <>
      <FollowFriendLink onSessionExpired={onSessionExpired} />
      <AddFriend userId={me.id} onSessionExpired={onSessionExpired} />
      {leaving && <ConfirmLeave group={leaving} myId={me.id} />}
      {confirm && <ConfirmFriendAction {...confirm} />}
      <Switcher me={me} />
      <Shortcuts />
    </>
  );
}
