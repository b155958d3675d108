// The dialogs in which friendships begin, on the main screen's state.
import { useLoaded } from "../../foundation/useLoaded";
import { noteInvited } from "../../people/basics/invited";
import { useMyAccount } from "../../people/basics/myAccount";
import { FriendLinkDialogRestricted } from "../../people/friends/FriendLinkDialogRestricted";
import { openChatWith } from "../state/chats/actions";
import { useDialogs } from "../state/dialogs";
import { refresh } from "../state/reloads";

const loadAddFriend = () => import("../../people/invite/AddFriendDialog");
const loadFriendLinkDialog = () => import("../../people/invite/FriendLinkDialog");

export function AddFriend(props: { userId: string; onSessionExpired: () => void }) {
  const { adding, addQuery } = useDialogs();
  const { AddFriendDialog } = useLoaded(loadAddFriend, adding !== false);
  if (!adding || !AddFriendDialog) return null;
  return (
    <AddFriendDialog
      {...props}
      startAt={adding}
      initialQuery={addQuery}
      onClose={() => useDialogs.setState({ adding: false, addQuery: "" })}
      onChanged={refresh}
      onInvited={() => noteInvited(props.userId)}
      onMessage={(userId) => {
        useDialogs.setState({ adding: false });
        void openChatWith(userId);
      }}
    />
  );
}

const closeFriendLink = () => useDialogs.setState({ friendLinkCode: null });

export function FollowFriendLink({ onSessionExpired }: { onSessionExpired: () => void }) {
  const code = useDialogs((dialogs) => dialogs.friendLinkCode);
  const restricted = useMyAccount((account) => account.restricted);
  const { FriendLinkDialog } = useLoaded(loadFriendLinkDialog, code !== null && !restricted);
  if (code && restricted) return <FriendLinkDialogRestricted onClose={closeFriendLink} />;
  if (!code || !FriendLinkDialog) return null;
  return (
    <FriendLinkDialog
      code={code}
      onClose={closeFriendLink}
      onFriends={refresh}
      onSessionExpired={onSessionExpired}
      onMessage={(userId) => {
        closeFriendLink();
        void openChatWith(userId);
      }}
    />
  );
}
