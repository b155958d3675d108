import { useEffect, useState } from "react";
import { useConversations } from "../../chat/basics/conversations";
import { nimbro } from "../../foundation/bridge";
import type { FriendActions } from "../../people/friends/FriendActions";
import { FriendsPage } from "../../people/friends/FriendsPage";
import { callFriend, openChatWith } from "../state/chats/actions";
import { run } from "../state/friends/actions";
import { findUsername, useFriendDialogs } from "../state/friends/dialogs";
import { copyMyLink } from "../state/friends/myLink";
import { useFriendsPage } from "../state/friendsPage";
import { viewPerson } from "../state/profiles";

/** The longest that friends wait for the chats, whose request may hang until it times out. */
export const CHATS_FIRST_MS = 500;

const ACTIONS: FriendActions = {
  onMessage: openChatWith,
  onCall: callFriend,
  onAccept: (id) => run(id, nimbro.friends.accept),
  onRemoveRequest: (id) => run(id, nimbro.friends.removeRequest),
  onUnblock: (id) => run(id, nimbro.friends.unblock),
  onRemove: (person) => useFriendDialogs.setState({ confirm: { kind: "remove", person } }),
  onBlock: (person) => useFriendDialogs.setState({ confirm: { kind: "block", person } }),
  onAdd: (adding) => useFriendDialogs.setState({ adding }),
  onFindUsername: findUsername,
  onCopyLink: copyMyLink,
  onViewProfile: viewPerson,
};

function useWaitsForChats(): boolean {
  const chatsLoaded = useConversations((state) => state.chatsLoaded);
  const [overdue, setOverdue] = useState(false);
  useEffect(() => {
    if (chatsLoaded) return;
    const timer = setTimeout(setOverdue, CHATS_FIRST_MS, true);
    return () => clearTimeout(timer);
  }, [chatsLoaded]);
  return !chatsLoaded && !overdue;
}

/** The Friends page, on the main screen's state. */
export function Friends() {
  return (
    <FriendsPage
      {...useFriendsPage()}
      waiting={useWaitsForChats()}
      actions={ACTIONS}
      onFilter={(filter) => useFriendsPage.setState({ filter })}
      onSearch={(search) => useFriendsPage.setState({ search })}
    />
  );
}
