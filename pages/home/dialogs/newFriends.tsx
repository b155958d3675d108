// The dialogs in which friendships begin, on the main screen's state.
import { useLoaded } from "../../foundation/useLoaded";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { noteInvited } from "../../people/basics/invited";
import { FriendLinkDialogRestricted } from "../../people/friends/FriendLinkDialogRestricted";
import type { PieceProps } from "../features/feature";
import { openChatWith } from "../state/chats/actions";
import { openChatWithFound, useFriendDialogs } from "../state/friends/dialogs";
import { refresh } from "../state/friends/refresh";
import { viewPerson } from "../state/profiles";

const loadAddFriend = () => import("../../people/invite/AddFriendDialog");
const loadFriendLinkDialog = () => import("../../people/invite/FriendLinkDialog");

export function AddFriend({ me }: PieceProps) {
  const { adding, addQuery } = useFriendDialogs();
  const { AddFriendDialog } = useLoaded(loadAddFriend, adding !== false);
  if (!adding || !AddFriendDialog) return null;
  return (
    <AddFriendDialog
      startAt={adding}
      initialQuery={addQuery}
      onClose={() => useFriendDialogs.setState({ adding: false, addQuery: "" })}
      onChanged={refresh}
      onInvited={() => noteInvited(me.id)}
      onViewPerson={viewPerson}
      onMessage={openChatWithFound}
    />
  );
}

const closeFriendLink = () => useFriendDialogs.setState({ friendLinkCode: null });

export function FollowFriendLink() {
  const code = useFriendDialogs((dialogs) => dialogs.friendLinkCode);
  const restricted = useMyAccount((account) => account.restricted);
  const { FriendLinkDialog } = useLoaded(loadFriendLinkDialog, code !== null && !restricted);
  if (code && restricted) return <FriendLinkDialogRestricted onClose={closeFriendLink} />;
  if (!code || !FriendLinkDialog) return null;
  return (
    <FriendLinkDialog
      code={code}
      onClose={closeFriendLink}
      onFriends={refresh}
      onViewPerson={viewPerson}
      onMessage={openChatWith}
    />
  );
}
