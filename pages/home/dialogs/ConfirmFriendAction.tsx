import type { User } from "../../../bridge/records/User";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { useBusyIds } from "../../people/basics/busy";
import { confirmAction } from "../state/friends/actions";
import { useFriendDialogs } from "../state/friends/dialogs";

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

export function ConfirmFriendAction() {
  const confirm = useFriendDialogs((dialogs) => dialogs.confirm);
  const busy = useBusyIds();
  if (!confirm) return null;
  return (
    <ConfirmDialog
      danger
      {...questionsAbout(confirm.person)[confirm.kind]}
      busy={busy.has(confirm.person.id)}
      onConfirm={confirmAction}
      onCancel={() => useFriendDialogs.setState({ confirm: null })}
    />
  );
}
