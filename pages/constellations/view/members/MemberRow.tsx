/*
 * Draws one member as a button: avatar, name, and a second line for what they are doing. The row
 * itself reads only a role colour from the constellation, while the second line is its own
 * component that follows the voice and the minute clock. A minute that passes, or somebody who
 * starts to talk, therefore touches that line and not the avatar and name above it. A press hands
 * the member and the button element to onPress, which opens or closes their card.
 */
import { memo } from "react";
import type { StoreApi } from "zustand";
import { useShallow } from "zustand/react/shallow";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { tabStopRef } from "../../../foundation/rowKeys";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { firstName } from "../../../people/basics/names";
import { roleColorsOf } from "../../basics/colors";
import { useConstellation } from "../../basics/here";
import { SpeakerIcon } from "../../basics/icons";
import { topRole } from "../../basics/rights";
import { BotTag } from "./BotTag";
import { doingOf, useTalking } from "./doing";
import { GameTile } from "./GameTile";
import styles from "./MemberRow.module.css";

interface Props {
  member: Member;
  isOpen: boolean;
  tabStop: StoreApi<string>;
  onPress: (member: Member, row: Element) => void;
}

/** A member with the one thing most worth knowing. It is drawn again only when that changes. */
export const MemberRow = memo(function MemberRow({ member, isOpen, tabStop, onPress }: Props) {
  const { user, status } = member;
  const { id, displayName, avatarVersion, bot } = user;
  const mine = isMe(id);
  // A bot never counts as away. An offline bot keeps the colour of its role and its row is not
  // marked, while a person who is offline loses both colour and highlight.
  const isAway = status === "offline" && !bot;
  // This picks a plain string or undefined and not the role, so equal colours compare equal when
  // the detail is replaced. A top role of the kind "member" counts as none, which also keeps
  // "Online" from standing under that name.
  const color = useConstellation((detail) => {
    const role = topRole(detail, id);
    return role && role.kind !== "member" ? roleColorsOf(role).light : undefined;
  });
  return (
    <button
      ref={tabStopRef(tabStop, id)}
      type="button"
      className={styles.row}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      data-away={isAway || undefined}
      onClick={({ currentTarget }) => onPress(member, currentTarget)}
    >
      <Avatar
        {...{ id, name: displayName, avatarVersion, mine }}
        size={32}
        status={bot ? undefined : status}
        ring="var(--behind)"
      />
      <span className={styles.words}>
        <span className={styles.name}>
          <span style={isAway ? undefined : { color }}>
            <EmojiText text={mine ? `${firstName(user)} (you)` : displayName} />
          </span>
          <BotTag user={user} />
        </span>
        <Doing member={member} hasRole={color !== undefined} />
      </span>
    </button>
  );
});

function Doing({ member, hasRole }: { member: Member; hasRole: boolean }) {
  const talking = useTalking(member.user.id);
  // doingOf builds a new object each time, so without the shallow comparison every tick would look
  // like a change. With it, the line is drawn again only when text or sign differ, as from "1 h 1
  // min" to "1 h 2 min".
  const doing = useMinuteClock(useShallow(({ now }) => doingOf(member, talking, hasRole, now)));
  if (!doing) return null;
  const { text, sign } = doing;
  return (
    <span className={styles.doing}>
      {sign === "voice" && <SpeakerIcon size={13} />}
      {sign === "game" && member.playing && <GameTile name={member.playing.name} />}
      <span>
        <EmojiText text={text} />
      </span>
    </span>
  );
}
