// Friend links and invites, from the system and from the page's own address.
import type { Session } from "../../../foundation/answers/session";
import { showToast, useToast } from "../../../foundation/toast";
import {
  pushDeepLink,
  takeDeepLink,
  takeJoinedWith,
  watchDeepLinks,
} from "../../../people/basics/deepLinks";
import { useWaysIn } from "../constellations";
import { useFriendDialogs } from "../friends/dialogs";

const JOIN_CODE = /^[a-z0-9]{6,16}$/i;

/** Takes the code out of the address, so that a reload doesn't bring it again. */
function takeJoinCode(): void {
  try {
    const address = new URL(location.href);
    const joinCode = address.searchParams.get("join") ?? "";
    if (!JOIN_CODE.test(joinCode)) return;
    useWaysIn.setState({ joinCode });
    address.searchParams.delete("join");
    history.replaceState(history.state, "", address);
  } catch {
    // An address that can't be read or changed stays as it is.
  }
}

function openLink(userId: string): void {
  const link = takeDeepLink(userId);
  if (link?.kind === "friend") useFriendDialogs.setState({ friendLinkCode: link.code });
  else if (link) useWaysIn.setState({ joinCode: link.code });
}

/** A pause takes the screen away with the link that it has just opened. The next one opens it again. */
function putBack(userId: string): void {
  const { friendLinkCode } = useFriendDialogs.getState();
  const { joinCode } = useWaysIn.getState();
  if (friendLinkCode) pushDeepLink({ kind: "friend", code: friendLinkCode }, userId);
  else if (joinCode) pushDeepLink({ kind: "constellation", code: joinCode }, userId);
}

/** All of this is handed out only once. A screen that ends and starts in one go gets it again. */
let carryOver: ((userId: string) => void) | null = null;

function keepForRestart(ownerId: string): void {
  const { friendLinkCode } = useFriendDialogs.getState();
  const { joinCode } = useWaysIn.getState();
  const { toast } = useToast.getState();
  carryOver = (userId) => {
    if (userId !== ownerId) return;
    useFriendDialogs.setState({ friendLinkCode });
    useWaysIn.setState({ joinCode });
    if (toast) showToast(toast);
  };
  queueMicrotask(() => {
    carryOver = null;
  });
}

export function startLinks({ user }: Session): () => void {
  carryOver?.(user.id);
  takeJoinCode();
  const inviter = takeJoinedWith();
  if (inviter) showToast(`You and ${inviter.displayName} are friends now!`);
  const stop = watchDeepLinks(() => openLink(user.id));
  return () => {
    stop();
    putBack(user.id);
    keepForRestart(user.id);
  };
}
