import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { PassingCard } from "../../foundation/dialogs/PassingCard";
import { PhoneIcon } from "../../foundation/icons/calls";

const SHOWN_MS = 30_000;

interface Props {
  person: User;
  onMessage: () => void;
  onCall: () => void;
  onClose: () => void;
}

/** A friend is free to hang. Another who follows takes the card over, and what is left of its time. */
export function HangToast({ person, onMessage, onCall, onClose }: Props) {
  const { id, displayName, avatarVersion } = person;
  return (
    <PassingCard
      shownMs={SHOWN_MS}
      face={<Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={40} />}
      title={displayName}
      buttons={
        <>
          <Button small look="quiet" onClick={onMessage}>
            Message
          </Button>
          <Button small onClick={onCall}>
            <PhoneIcon size={16} />
            Call
          </Button>
        </>
      }
      onClose={onClose}
    >
      is free to hang for the next hour
    </PassingCard>
  );
}
