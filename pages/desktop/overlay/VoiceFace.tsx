/*
 * Draws one person of a call and marks in `data-talking` whether they talk, by a rule that is
 * exported too.
 */
import type { OverlayPerson } from "../../../bridge/records/Overlay";
import { Avatar } from "../../foundation/avatars/Avatar";
import styles from "./VoiceFace.module.css";

/**
 * Being muted wins: with `speaking` and `muted` both true, nobody counts as talking.
 */
export const isTalking = ({ speaking, muted }: OverlayPerson) => speaking && !muted;

/** Somebody in the call, with a glow around them while they speak. */
export function VoiceFace({ person, size }: { person: OverlayPerson; size: number }) {
  const { id, displayName, avatarVersion, me } = person;
  return (
    <span className={styles.face} data-talking={isTalking(person)}>
      <Avatar id={id} name={displayName} avatarVersion={avatarVersion} mine={me} size={size} />
    </span>
  );
}
