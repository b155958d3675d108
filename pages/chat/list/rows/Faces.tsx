// The pictures of rows and results, cut out of whatever colour the row has just now.
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { Presence } from "../../../../bridge/records/Presence";
import type { User } from "../../../../bridge/records/User";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { GroupAvatar } from "../../../foundation/avatars/GroupAvatar";
import { onMobile } from "../../../foundation/avatars/presence";
import { useList } from "./listContext";

/**
 * The ring is a CSS variable and not a fixed colour, so it follows the row's ground through states
 * such as hover without a new render.
 */
const IN_ROW = { size: 40, ring: "var(--row-ground)" };

interface PersonFaceProps {
  user: User;
  presence: Presence | undefined;
  size?: number;
}

/**
 * Another size may be given, but the ring stays that of a row. Without a known presence the status
 * is undefined.
 */
export function PersonFace({ user, presence, size = IN_ROW.size }: PersonFaceProps) {
  return (
    <Avatar
      id={user.id}
      name={user.displayName}
      avatarVersion={user.avatarVersion}
      status={presence?.status}
      mobile={onMobile(presence)}
      size={size}
      ring={IN_ROW.ring}
    />
  );
}

/**
 * Takes the viewer from the list context, so it must be drawn inside the list's provider. Unlike a
 * person's face, its size is fixed.
 */
export function GroupFace({ group }: { group: Conversation }) {
  const { me } = useList();
  return <GroupAvatar members={group.members} me={me} group={group} {...IN_ROW} />;
}
