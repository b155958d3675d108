import { answerOf, inSession, session } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";
import { showToast } from "../../../foundation/toast";
import { COPIED_MS, copyFriendLink } from "../../../people/basics/copyLink";
import { loadFriendLink } from "../../../people/basics/friendLink";
import { noteInvited } from "../../../people/basics/invited";
import { useFriendsPage } from "../friendsPage";

let copiedTimer: ReturnType<typeof setTimeout> | undefined;

/** Asks for the code anew each time: another device may have replaced it. */
export async function copyMyLink(): Promise<void> {
  const me = session()?.user;
  if (!me) return;
  void loadFriendLink();
  const result = await answerOf(nimbro.friends.myLink(), showToast);
  if (!result?.ok) return;

  const copied = await inSession(copyFriendLink(result.data.code));
  if (copied === false) showToast("Couldn't copy the link.");
  if (!copied) return;
  noteInvited(me.id);
  useFriendsPage.setState({ linkCopied: true });
  clearTimeout(copiedTimer);
  copiedTimer = setTimeout(() => useFriendsPage.setState({ linkCopied: false }), COPIED_MS);
}
