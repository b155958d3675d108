/*
 * Draws a group's circle from what is at hand: its photo with a small badge, or two overlapping
 * faces, or an icon when there are no other members. `GroupAvatar` makes the choice and remembers
 * which photo address failed, and the parts below take their measures from its `size`.
 */
import { type CSSProperties, useState } from "react";
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { GroupBadgeIcon, GroupIcon } from "../icons/people";
import { groupPhotoUrl } from "../mediaAddresses";
import { Avatar, RoundPhoto } from "./Avatar";
import styles from "./GroupAvatar.module.css";

interface Props {
  /** Without the viewer. */
  members: readonly User[];
  /**
   * Stands behind when there is just one other member, so that the circle still has two faces.
   */
  me: User;
  size?: number;
  /** The colour behind the picture. */
  ring?: string;
  group?: Pick<Conversation, "id" | "photoVersion">;
}

/** A group's photo, else two of its faces, else the sign of a group. */
export function GroupAvatar({ members, me, size = 40, ring = "var(--paper)", group }: Props) {
  // The address that failed, not a mere flag: a new `photoVersion` makes another address, which
  // gets its own try.
  const [failed, setFailed] = useState<string>();
  const photo = group?.photoVersion && groupPhotoUrl(group.id, group.photoVersion);
  const hasPhoto = photo && photo !== failed;
  return (
    <span
      className={styles.group}
      style={{ width: size, height: size, "--ring": ring } as CSSProperties}
      data-faces={!hasPhoto}
      aria-hidden="true"
    >
      {hasPhoto ? (
        <>
          <RoundPhoto address={photo} onError={() => setFailed(photo)} />
          <Badge size={Math.max(14, Math.round(size * 0.4))} />
        </>
      ) : (
        <Faces front={members[0]} back={members[1] ?? me} size={size} />
      )}
    </span>
  );
}

/**
 * At a group size of 40 the badge is 16 and its icon 12; at 30 it would be 12, so the floor of 14
 * holds.
 */
function Badge({ size }: { size: number }) {
  return (
    <span className={styles.badge} style={{ width: size, height: size }}>
      <GroupBadgeIcon size={Math.round(size * 0.72)} />
    </span>
  );
}

/**
 * An empty `members` leaves `front` undefined, and then the icon is drawn even though `back` is
 * there.
 */
function Faces({ front, back, size }: { front?: User; back: User; size: number }) {
  if (!front) {
    return (
      <span className={styles.nobody}>
        <GroupIcon size={Math.round(size * 0.55)} />
      </span>
    );
  }
  const face = ({ id, displayName, avatarVersion }: User, className?: string) => (
    <Avatar
      id={id}
      name={displayName}
      avatarVersion={avatarVersion}
      size={Math.round(size * 0.66)}
      className={className}
    />
  );
  // The back face comes first in the document, so the front one is painted later and its initials
  // are read second.
  return (
    <>
      {face(back, styles.back)}
      {face(front, styles.front)}
    </>
  );
}
