import { useId, useState } from "react";
import { LinkButton } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { Dialog, DialogTitle } from "../../foundation/dialogs/Dialog";
import { CloseIcon } from "../../foundation/icons/editing";
import styles from "./AddFriendDialog.module.css";
import { InviteFriends } from "./InviteFriends";
import { InviteLinkCard } from "./InviteLinkCard";
import { PeopleSearch, type PeopleSearchProps } from "./PeopleSearch";

interface Props extends PeopleSearchProps {
  startAt?: "search" | "invite";
  onClose: () => void;
  /** My link was copied, or an invite went out by e-mail. */
  onInvited: () => void;
}

/** The three ways to a new friend: by name, by my link, by e-mail. */
export function AddFriendDialog({ startAt, onClose, onInvited, ...search }: Props) {
  const titleId = useId();
  const [inviting, setInviting] = useState(startAt === "invite");
  return (
    <Dialog aria-labelledby={titleId} width={520} className={styles.dialog} onClose={onClose}>
      <div className={styles.head}>
        <div>
          <DialogTitle id={titleId}>Add a friend</DialogTitle>
          <p>Search by username or display name. Results appear as you type.</p>
        </div>
        <IconButton label="Close" onClick={onClose}>
          <CloseIcon />
        </IconButton>
      </div>
      <PeopleSearch {...search} />
      <InviteLinkCard onCopied={onInvited} />
      {inviting ? (
        <InviteFriends focus onInvited={onInvited} />
      ) : (
        <p className={styles.byMail}>
          Prefer email?{" "}
          <LinkButton onClick={() => setInviting(true)}>Email an invite instead</LinkButton>
        </p>
      )}
      <p className={styles.foot}>Blocked users never appear in search.</p>
    </Dialog>
  );
}
