/*
 * Lists the people of a group and lets its owner take somebody out. A row's Remove button only
 * puts that person into removing, which opens the question; confirming it sends the request, and
 * cancelling lets go of it. A refusal is left to the attempt handed in, so this list shows no
 * problem of its own.
 */
import { memo, useId, useState } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { useBusy } from "../../../foundation/answers/useBusy";
import { FaceButton } from "../../../foundation/avatars/FaceButton";
import { onMobile } from "../../../foundation/avatars/presence";
import { Button } from "../../../foundation/controls/Button";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import type { useProblem } from "../../../foundation/useProblem";
import { PersonWords } from "../../../people/basics/PersonWords";
import { usePresenceOf } from "../../../people/basics/presence";
import { chatTitle } from "../../basics/titles";
import type { GroupChanges } from "../GroupChanges";
import styles from "./Members.module.css";

interface Props extends Pick<ReturnType<typeof useProblem>, "attempt"> {
  me: User;
  group: Conversation;
  removeMember: GroupChanges["removeMember"];
  onViewProfile: (person: User) => void;
}

/** Oneself first, and then the owner. */
export const Members = memo(function Members(props: Props) {
  const { me, group, removeMember, attempt, onViewProfile } = props;
  // Whom the question is about; null while none is asked.
  const [removing, setRemoving] = useState<User | null>(null);
  const [busy, run, leave] = useBusy();
  const { createdBy, members } = group;
  const isOwner = ({ id }: User) => id === createdBy;
  const people = [me, ...members.filter(isOwner), ...members.filter((each) => !isOwner(each))];

  function cancel(): void {
    // Gives up the running request's claim on the question. Without this, an answer that comes
    // after Cancel would close a question asked since about somebody else.
    leave();
    setRemoving(null);
  }

  const remove = (person: User) =>
    run(async (isWanted) => {
      // Waits for the answer, whether it is a success or a refusal: the question closes on both,
      // and the refusal shows in the dialog behind it.
      await attempt(removeMember(group, person));
      if (isWanted()) setRemoving(null);
    });

  return (
    <>
      <ul className={styles.members} data-people>
        {people.map((person) => (
          <Member
            key={person.id}
            person={person}
            isMe={person === me}
            isOwner={isOwner(person)}
            onViewProfile={onViewProfile}
            onRemove={isOwner(me) && person !== me ? () => setRemoving(person) : undefined}
          />
        ))}
      </ul>
      {removing && (
        <ConfirmDialog
          danger
          title={`Remove ${removing.displayName}?`}
          message={`@${removing.username} will be taken out of ${chatTitle(group)} and won't see new messages. Anyone in the group can add them back later.`}
          confirmLabel="Remove"
          busy={busy}
          onConfirm={() => remove(removing)}
          onCancel={cancel}
        />
      )}
    </>
  );
});

function Member(props: {
  person: User;
  isMe: boolean;
  isOwner: boolean;
  onViewProfile: (person: User) => void;
  onRemove: (() => void) | undefined;
}) {
  const { person, isMe, isOwner, onViewProfile, onRemove } = props;
  // My own row asks for no presence. The hook is still called, as hooks may not be skipped.
  const presence = usePresenceOf(isMe ? undefined : person.id);
  const nameId = useId();
  return (
    <li className={styles.member}>
      <FaceButton
        person={person}
        mine={isMe}
        size={40}
        status={presence?.status}
        mobile={onMobile(presence)}
        ring="var(--surface)"
        onOpen={onViewProfile}
      />
      <PersonWords person={person} isMe={isMe} nameId={nameId} />
      {isOwner && <span className={styles.owner}>Group owner</span>}
      {onRemove && (
        <Button small look="quiet" aria-describedby={nameId} onClick={onRemove}>
          Remove
        </Button>
      )}
    </li>
  );
}
