/*
 * Shows the mute part of a chat's menu in one of three forms: an unmute entry, an entry that asks
 * for the durations, or the durations themselves. The record decides on the first, and the local
 * choosing flag picks between the other two. A choice goes out through onMute.
 */
import { useState } from "react";
import type { Conversation, MuteDuration } from "../../../bridge/records/Conversation";
import { BellIcon, BellOffIcon } from "../../foundation/icons/people";
import { MenuItem } from "../../foundation/menus/MenuItem";
import { CHAT_MUTE_CHOICES, isMuted, mutedLabel } from "../basics/mute";
import styles from "./MuteMenuItems.module.css";

interface Props {
  conversation: Conversation;
  /** Null unmutes. */
  onMute: (duration: MuteDuration | null) => void;
  /** The menu's own. */
  onClose: () => void;
}

/**
 * React calls this ref with the element on mount and with null on unmount, hence the optional
 * chaining. As a constant outside the component it keeps its identity, so a later render does not
 * pull the focus back to the first duration.
 */
const focusFirst = (group: HTMLElement | null) => group?.querySelector("button")?.focus();

/** For any menu of a chat: one entry that unmutes it, or one that unfolds into the durations. */
export function MuteMenuItems({ conversation, onMute, onClose }: Props) {
  const [choosing, setChoosing] = useState(false);
  const noun = conversation.kind === "group" ? "group" : "chat";

  if (conversation.mutedUntil && isMuted(conversation)) {
    return (
      <MenuItem icon={<BellIcon size={18} />} onClose={onClose} onClick={() => onMute(null)}>
        Unmute {noun} <small className={styles.until}>{mutedLabel(conversation.mutedUntil)}</small>
      </MenuItem>
    );
  }
  // This entry gets no onClose, because the durations take its place in the same open menu.
  if (!choosing) {
    return (
      <MenuItem icon={<BellOffIcon size={18} />} onClick={() => setChoosing(true)}>
        Mute {noun}…
      </MenuItem>
    );
  }
  return (
    <fieldset ref={focusFirst} className={styles.choices}>
      <legend>
        <BellOffIcon size={18} />
        Mute {noun}
      </legend>
      {CHAT_MUTE_CHOICES.map(({ duration, label }) => (
        <MenuItem key={duration} onClose={onClose} onClick={() => onMute(duration)}>
          {label}
        </MenuItem>
      ))}
    </fieldset>
  );
}
