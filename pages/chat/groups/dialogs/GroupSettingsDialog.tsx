/*
 * Draws a group's settings: its photo, name and members, with buttons to add people and to leave.
 * The photo, the name and the member list each run their requests through the one attempt made
 * here, so their refusals share a single alert line. The name's draft is held here too, above the
 * parts that use it. While hidden, the component draws nothing but keeps its state, as long as its
 * parent goes on rendering it.
 */
import { useId, useState } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { useDraft } from "../../../foundation/answers/drafts";
import { Button } from "../../../foundation/controls/Button";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { Dialog, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { AddFriendIcon, LeaveIcon } from "../../../foundation/icons/people";
import { useProblem } from "../../../foundation/useProblem";
import layout from "../../../people/basics/peopleDialog.module.css";
import { GROUP_MAX } from "../../basics/limits";
import { memberCountLabel } from "../../basics/titles";
import type { GroupChanges } from "../GroupChanges";
import { GroupName } from "./GroupName";
import { GroupPhoto } from "./GroupPhoto";
import styles from "./GroupSettingsDialog.module.css";
import { Members } from "./Members";

interface Props {
  me: User;
  group: Conversation;
  changes: GroupChanges;
  /** It makes way for another dialog, and keeps what was typed. */
  hidden: boolean;
  onAddPeople: () => void;
  onViewProfile: (person: User) => void;
  onLeave: () => void;
  onClose: () => void;
}

export function GroupSettingsDialog(props: Props) {
  const { me, group, changes, hidden, onAddPeople, onViewProfile, onLeave, onClose } = props;
  const titleId = useId();
  // A group without a name has null, which becomes an empty text here for the field. The second
  // argument carries the group's id, so it differs from group to group.
  const draft = useDraft({ name: group.name ?? "" }, `name of group ${group.id}`);
  const { problem, tell, attempt } = useProblem();
  // At 25 of 25 people the Add people button is disabled and its title gives the limit. A count
  // above the limit is covered as well.
  const isFull = group.memberCount >= GROUP_MAX;
  const [wasHidden, setWasHidden] = useState(hidden);
  // Set while rendering and not set back: once the dialog has made way for another, Add people
  // carries data-autofocus when it is drawn again. The check on wasHidden keeps this from setting
  // state on each hidden render, which would loop.
  if (hidden && !wasHidden) setWasHidden(true);
  // Stays below the hooks, since React needs the same hooks in the same order on each render.
  if (hidden) return null;

  return (
    <Dialog width={560} className={layout.dialog} aria-labelledby={titleId} onClose={onClose}>
      <header className={layout.head}>
        <DialogTitle id={titleId}>Group settings</DialogTitle>
        <CloseButton onClick={onClose} />
        <p>Anyone in the group can change its photo and name, and add their friends.</p>
      </header>
      <GroupPhoto me={me} group={group} changes={changes} tell={tell} attempt={attempt} />
      <GroupName group={group} draft={draft} rename={changes.rename} attempt={attempt} />
      {problem && (
        <p className={layout.problem} role="alert">
          <EmojiText text={problem} />
        </p>
      )}
      <div className={styles.membersHead}>
        <h3>{memberCountLabel(group.memberCount)}</h3>
        <Button
          small
          look="quiet"
          disabled={isFull}
          data-autofocus={wasHidden || undefined}
          title={isFull ? `Groups can have up to ${GROUP_MAX} people.` : undefined}
          onClick={onAddPeople}
        >
          <AddFriendIcon size={16} />
          Add people
        </Button>
      </div>
      <Members
        me={me}
        group={group}
        removeMember={changes.removeMember}
        attempt={attempt}
        onViewProfile={onViewProfile}
      />
      <footer className={layout.foot}>
        <p>
          {group.createdBy === me.id
            ? "You made this group, so you can remove people."
            : "The group owner can remove people."}
        </p>
        <Button small look="danger" onClick={onLeave}>
          <LeaveIcon size={16} />
          Leave group
        </Button>
      </footer>
    </Dialog>
  );
}
