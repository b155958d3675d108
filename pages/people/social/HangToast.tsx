import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { PassingCard } from "../../foundation/dialogs/PassingCard";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { PhoneIcon } from "../../foundation/icons/calls";
import styles from "./HangToast.module.css";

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
      className={styles.place}
      shownMs={SHOWN_MS}
      face={<Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={40} />}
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
      <strong>
        <EmojiText text={displayName} />
      </strong>{" "}
      is free to hang for the next hour
    </PassingCard>
  );
}
