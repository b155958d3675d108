// What the rows of the quick switcher show, by the kind of their place.
import type { ReactNode } from "react";
import type { Conversation } from "../../../bridge/records/Conversation";
import type { Friend } from "../../../bridge/records/Friend";
import type { User } from "../../../bridge/records/User";
import { lastMessagePreview } from "../../chat/basics/previewLines";
import { chatTitle } from "../../chat/basics/titles";
import { PersonFace } from "../../chat/list/rows/Faces";
import { GroupAvatar } from "../../foundation/avatars/GroupAvatar";
import { presenceLine } from "../../foundation/avatars/presence";
import { Badge } from "../../foundation/controls/Badge";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import styles from "../../foundation/look/nameAndLine.module.css";
import { countText } from "../../foundation/text/countText";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { usePresenceOf } from "../../people/basics/presence";
import own from "./places.module.css";

/**
 * Shared by faces, group avatars and constellation icons, so that the pictures of different kinds
 * of rows match in size.
 */
export const PICTURE_SIZE = 34;

/** For a place without a face. */
export const Glyph = ({ children }: { children: ReactNode }) => (
  <span className={own.glyph}>{children}</span>
);

interface PlaceProps {
  picture: ReactNode;
  name: string;
  line: string;
  /**
   * Left out for places that count nothing, such as friends; it then counts as 0.
   */
  unread?: number;
}

/**
 * The common layout of a row, which the components below fill in. The explicit space between name
 * and line is needed because JSX drops the line break there, and the two would run together as
 * text.
 */
export function Place({ picture, name, line, unread = 0 }: PlaceProps) {
  return (
    <>
      {picture}
      <span className={styles.words}>
        <span className={styles.name}>
          <EmojiText text={name} />
        </span>{" "}
        <span className={styles.line}>
          <EmojiText text={line} />
        </span>
      </span>
      <Badge count={unread} label={`${countText(unread)} unread`}>
        {countText(unread)} new
      </Badge>
    </>
  );
}

export function ChatPlace({ chat, me }: { chat: Conversation; me: User }) {
  const { partner, members } = chat;
  // Called for groups too, with an undefined id, since a hook can't be called conditionally.
  const presence = usePresenceOf(partner?.id);
  // A chat with a partner shows that person's face with their presence; any other shows an avatar
  // made from its members.
  const picture = partner ? (
    <PersonFace user={partner} presence={presence} size={PICTURE_SIZE} />
  ) : (
    <GroupAvatar
      members={members}
      me={me}
      group={chat}
      size={PICTURE_SIZE}
      ring="var(--row-ground)"
    />
  );
  // A group whose preview is "Hi" reads "Group · Hi", and a chat of another kind just "Hi". With
  // an empty preview, a group still reads "Group" with no dangling separator.
  const preview = lastMessagePreview(chat, me);
  // Empty for an event that this version doesn't know.
  const line = [chat.kind === "group" && "Group", preview].filter(Boolean).join(" · ");
  return <Place picture={picture} name={chatTitle(chat)} line={line} unread={chat.unreadCount} />;
}

export function FriendPlace({ friend }: { friend: Friend }) {
  // Presence from the hook wins over the one stored in the friend's record, which serves until the
  // hook has any. The last step turns a null into undefined.
  const presence = usePresenceOf(friend.id) ?? friend.presence ?? undefined;
  // Read through the minute clock because the text depends on the current time as well as on
  // presence, and would otherwise grow stale in an open switcher.
  const whereabouts = useMinuteClock(({ now }) => presenceLine(presence, now));
  return (
    <Place
      picture={<PersonFace user={friend} presence={presence} size={PICTURE_SIZE} />}
      name={friend.displayName}
      line={`@${friend.username}${whereabouts && ` · ${whereabouts}`}`}
    />
  );
}
