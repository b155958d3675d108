import type { Conversation } from "../../../bridge/records/Conversation";
import type { Presence } from "../../../bridge/records/Presence";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { GroupAvatar } from "../../foundation/avatars/GroupAvatar";
import { onMobile } from "../../foundation/avatars/presence";

interface Props {
  chat: Conversation;
  me: User;
  size: number;
  /** Of a direct chat; its dot shows. */
  presence?: Pick<Presence, "status" | "mobile">;
}

/** The picture of a chat. */
export function DockFace({ chat, me, size, presence }: Props) {
  const { partner, members } = chat;
  if (!partner)
    return <GroupAvatar members={members} me={me} group={chat} size={size} ring="var(--surface)" />;
  const { id, displayName, avatarVersion } = partner;
  return (
    <Avatar
      id={id}
      name={displayName}
      avatarVersion={avatarVersion}
      status={presence?.status}
      mobile={onMobile(presence)}
      size={size}
    />
  );
}

/** Of whom nothing is known. */
export const AWAY = { status: "offline", mobile: false } as const;
