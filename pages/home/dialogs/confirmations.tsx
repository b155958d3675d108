// What the main screen asks before a friendship or a membership ends.
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { chatTitle } from "../../chat/basics/titles";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { leaveGroup } from "../state/chats/actions";
import { type FriendConfirmation, useDialogs } from "../state/dialogs";
import { confirmAction } from "../state/friends/actions";
import { useFriendsPage } from "../state/friendsPage";

const questionsAbout = ({ displayName, username }: User) => ({
  remove: {
    title: `Remove ${displayName}?`,
    message: `You'll no longer be friends with @${username}. You can send a new request later.`,
    confirmLabel: "Remove friend",
  },
  declineRequest: {
    title: `Decline ${displayName}'s friend request?`,
    message: `@${username} won't be told. They can send you a new request later.`,
    confirmLabel: "Decline",
  },
  block: {
    title: `Block ${displayName}?`,
    message: `@${username} will be removed from your friends, won't find you in search, and can't send you requests. You can unblock them anytime.`,
    confirmLabel: "Block",
  },
});

export function ConfirmFriendAction({ kind, person }: FriendConfirmation) {
  const busy = useFriendsPage((page) => page.busy === person.id);
  return (
    <ConfirmDialog
      danger
      {...questionsAbout(person)[kind]}
      busy={busy}
      onConfirm={confirmAction}
      onCancel={() => useDialogs.setState({ confirm: null })}
    />
  );
}

function whatLeavingMeans({ memberCount, createdBy }: Conversation, myId: string): string {
  if (memberCount <= 1)
    return "You're the last one here, so the group and its messages will be deleted.";
  return createdBy === myId
    ? "You won't get its messages anymore, and whoever has been in the group longest becomes the owner. Someone in the group can add you back later."
    : "You won't get its messages anymore. Someone in the group can add you back later.";
}

export function ConfirmLeave({ group, myId }: { group: Conversation; myId: string }) {
  const busy = useDialogs((dialogs) => dialogs.leaveBusy);
  return (
    <ConfirmDialog
      danger
      title={`Leave ${chatTitle(group)}?`}
      message={whatLeavingMeans(group, myId)}
      confirmLabel="Leave group"
      busy={busy}
      onConfirm={leaveGroup}
      onCancel={() => useDialogs.setState({ leaving: null })}
    />
  );
}
