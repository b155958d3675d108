// What the Friends page says where it has nobody to list.
import { Horizon } from "../../foundation/brand/Garden";
import { Button } from "../../foundation/controls/Button";
import { AddFriendIcon } from "../../foundation/icons/people";
import { EmptyPage } from "../../foundation/scenes/EmptyPage";
import { EmptyScene, SceneLink } from "../../foundation/scenes/EmptyScene";
import { useMyAccount } from "../basics/account/myAccount";
import { usernameIn } from "../basics/names";
import { AddFriendButton } from "./AddFriendButton";
import styles from "./emptyStates.module.css";
import type { FriendActions } from "./FriendActions";

/**
 * Selects the one flag, so other changes to the account don't redraw these scenes.
 */
const useRestricted = () => useMyAccount((account) => account.restricted);

/**
 * Having friends is checked first, so the restriction matters only where there are none: a
 * restricted account is then told that family adds friends, and a free one gets the add button.
 */
export function NobodyOnline(props: { hasFriends: boolean; actions: FriendActions }) {
  const restricted = useRestricted();
  const title = "Nobody online right now";
  if (props.hasFriends) {
    return (
      <EmptyPage
        title={title}
        text="When friends are online, away or busy, they'll show up here."
      />
    );
  }
  if (restricted) {
    return (
      <EmptyPage
        title={title}
        text="Friends your family adds will show up here when they’re around."
      />
    );
  }
  return (
    <EmptyPage
      title={title}
      text="Add friends to see when they're around."
      action={<AddFriendButton onAdd={props.actions.onAdd} />}
    />
  );
}

/**
 * The frame and the horizon stay the same for both kinds of account; only the scene below them is
 * swapped, also when the restriction changes while the page is open.
 */
export function FirstFriend(props: { linkCopied?: boolean; actions: FriendActions }) {
  const restricted = useRestricted();
  return (
    <div className={styles.first}>
      <Horizon />
      {restricted ? <FriendsToCome /> : <InviteFriends {...props} />}
    </div>
  );
}

/**
 * Has no actions, since a restricted account can't add anybody itself.
 */
const FriendsToCome = () => (
  <EmptyScene
    kind="friends"
    title="No friends yet"
    text="Your family adds your friends for you. They’ll show up here."
  />
);

/**
 * Offers up to three ways to a first friend. Two of them share onAdd and differ in its argument,
 * "search" or "invite".
 */
function InviteFriends(props: { linkCopied?: boolean; actions: FriendActions }) {
  // The copy button is drawn only where the caller supplies onCopyLink. Its minimum width is there
  // for the label, which gets shorter when it turns to "Copied!", so the button needn't shrink
  // with it.
  const { onAdd, onCopyLink } = props.actions;
  return (
    <EmptyScene
      kind="friends"
      title="Every glow starts with one friend"
      text="Send your invite link. You’ll automatically be friends as soon as they join."
      actions={
        <>
          <Button onClick={() => onAdd("search")}>
            <AddFriendIcon />
            Add a friend
          </Button>
          {onCopyLink && (
            <Button look="quiet" style={{ minWidth: "12em" }} onClick={onCopyLink}>
              {props.linkCopied ? "Copied!" : "Copy your invite link"}
            </Button>
          )}
          <SceneLink onClick={() => onAdd("invite")}>Email an invite instead</SceneLink>
        </>
      }
    />
  );
}

export function NoMatch({ search, actions }: { search: string; actions: FriendActions }) {
  const restricted = useRestricted();
  // False on a restricted account, and otherwise what usernameIn makes of the search. Anything
  // falsy hides the button, as for "x" or "x y"; 33 letters give a name of 32.
  const name = !restricted && usernameIn(search);
  return (
    <div className={styles.middle}>
      <EmptyScene
        kind="search"
        layout="small"
        title={`No friend called “${search}”`}
        text={
          restricted
            ? "Check the spelling. Your family adds new friends for you."
            : "Check the spelling, or look them up by their username to send a friend request."
        }
        actions={
          name && (
            <Button small onClick={() => actions.onFindUsername(name)}>
              Find @{name}
            </Button>
          )
        }
      />
    </div>
  );
}
