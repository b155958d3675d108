import { useEffect, useEffectEvent } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { PhoneIcon } from "../../foundation/icons/calls";
import { CloseIcon } from "../../foundation/icons/editing";
import styles from "./HangToast.module.css";

const SHOWN_MS = 30_000;

interface Props {
  person: User;
  onMessage: () => void;
  onCall?: () => void;
  onClose: () => void;
}

/** A friend is free to hang. Another who follows takes the card over, and what is left of its time. */
export function HangToast({ person, onMessage, onCall, onClose }: Props) {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const timer = setTimeout(() => close(), SHOWN_MS);
    return () => clearTimeout(timer);
  }, []);

  const { id, displayName, avatarVersion } = person;
  return (
    <div role="status" className={styles.card}>
      <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={40} />
      <p className={styles.words}>
        <strong>
          <EmojiText text={displayName} />
        </strong>{" "}
        is free to hang for the next hour
      </p>
      <IconButton label="Dismiss" onClick={onClose}>
        <CloseIcon size={16} />
      </IconButton>
      <div className={styles.buttons}>
        <Button small look={onCall ? "quiet" : "glow"} onClick={onMessage}>
          Message
        </Button>
        {onCall && (
          <Button small onClick={onCall}>
            <PhoneIcon size={16} />
            Call
          </Button>
        )}
      </div>
    </div>
  );
}
