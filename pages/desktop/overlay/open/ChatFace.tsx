import type { Conversation } from "../../../../bridge/records/Conversation";
import { chatTitle } from "../../../chat/basics/titles";
import { Avatar } from "../../../foundation/avatars/Avatar";

/** The other person, or the initials of a group's title. */
export function ChatFace({ chat, size }: { chat: Conversation; size: number }) {
  const { id, displayName, avatarVersion } = chat.partner ?? {
    id: chat.id,
    displayName: chatTitle(chat),
    avatarVersion: null,
  };
  return <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={size} />;
}
