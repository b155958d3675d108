import { type CSSProperties, useEffect, useState } from "react";
import type {
  Member,
  MemberCard as Ties,
} from "../../../../bridge/records/constellations/ConstellationDetail";
import type { User } from "../../../../bridge/records/User";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf, isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { FaceButton } from "../../../foundation/avatars/FaceButton";
import { colorsFor } from "../../../foundation/avatars/faces";
import { Button } from "../../../foundation/controls/Button";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { PhoneIcon } from "../../../foundation/icons/calls";
import { ChatIcon, MoreIcon } from "../../../foundation/icons/people";
import { Popover } from "../../../foundation/layers/Popover";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { daysBetween } from "../../../foundation/time/days";
import { formatWith } from "../../../foundation/time/formatWith";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { useFriends } from "../../../people/basics/friends";
import { firstName } from "../../../people/basics/names";
import { playingFor } from "../../../people/basics/playingFor";
import { daysAgo } from "../../basics/ago";
import { api } from "../../basics/client";
import { roleColorsOf } from "../../basics/colors";
import { useConstellation, useHere } from "../../basics/here";
import { isGiven } from "../../basics/rights";
import { BotTag } from "./BotTag";
import { useTalking } from "./doing";
import { GameTile } from "./GameTile";
import styles from "./MemberCard.module.css";
import { MemberMenu, type MemberMenuProps } from "./MemberMenu";

/** Between the card and the row, and how far the card begins above it. */
const GAP = 18;
const RISE = 40;

interface Props extends MemberMenuProps {
  /** What was pressed. */
  row: Element;
}

/** Who somebody is here, and the ways to them. */
export function MemberCard({ row, ...props }: Props) {
  const { member, onClose } = props;
  const { user, status } = member;
  const { actions } = useHere();
  const { opener, menu } = useMenuButton();
  const isFriend = useFriends(({ friendsById }) => friendsById.has(user.id));
  const mine = isMe(user.id);
  const ties = useTies(user.id);
  const [at] = useState(() => {
    const { left, top } = row.getBoundingClientRect();
    return { x: left - GAP, y: top - RISE };
  });

  const leadTo = (act: (person: User) => void) => () => {
    onClose();
    act(user);
  };
  const viewProfile = leadTo(actions.onViewProfile);
  return (
    <Popover
      at={at}
      align="end"
      // A press on another row leads on to that person's card.
      anchor={row.closest("ul")}
      label={user.displayName}
      className={styles.card}
      onClose={onClose}
    >
      <div
        className={styles.banner}
        style={{ "--face": mine ? "var(--glow)" : colorsFor(user.id)[1] } as CSSProperties}
      />
      <FaceButton
        person={user}
        size={72}
        mine={mine}
        status={user.bot ? undefined : status}
        className={styles.face}
        onOpen={viewProfile}
      />
      <h2 className={styles.name}>
        <EmojiText text={user.displayName} /> <BotTag user={user} />
      </h2>
      <p className={styles.username}>@{user.username}</p>
      <Roles member={member} />
      <Playing member={member} />
      {!mine && !user.bot && ties && <MutualFriends ties={ties} />}
      <Since member={member} isFriend={isFriend || ties?.friend === true} />
      <div className={styles.actions}>
        {isFriend && !mine ? (
          <>
            <Button small onClick={leadTo(actions.onMessage)}>
              <ChatIcon size={16} />
              Message
            </Button>
            <Button small look="quiet" onClick={leadTo(actions.onCall)}>
              <PhoneIcon size={16} />
              Call
            </Button>
          </>
        ) : (
          <Button small look="quiet" onClick={viewProfile}>
            View profile
          </Button>
        )}
        <IconButton label="More" {...opener}>
          <MoreIcon size={18} />
        </IconButton>
      </div>
      {menu && <MemberMenu menu={menu} {...props} />}
    </Popover>
  );
}

/** What we have in common. Null until it is known, and of myself. */
function useTies(userId: string): Ties | null {
  const { constellationId } = useHere();
  const [ties, setTies] = useState<Ties | null>(null);
  useEffect(() => {
    if (isMe(userId)) return;
    return whileWanted(answerOf(api.memberCard(constellationId, userId)), (answer) => {
      if (answer?.ok) setTies(answer.data);
    });
  }, [constellationId, userId]);
  return ties;
}

function Roles({ member: { user, roleIds } }: { member: Member }) {
  const ownerId = useConstellation((detail) => detail.ownerId);
  const roles = useConstellation((detail) => detail.roles);
  const held = roles.filter((role) => isGiven(role) && roleIds.includes(role.id));
  const chips = [
    ...(user.id === ownerId ? [{ id: "owner", name: "Owner", color: "ember" }] : []),
    ...held,
  ];
  if (chips.length === 0) chips.push({ id: "member", name: "Member", color: "gray" });
  return (
    <ul className={styles.roles} aria-label="Roles">
      {chips.map((role) => (
        <li key={role.id}>
          <span className={styles.dot} style={{ background: roleColorsOf(role).dot }} />
          <EmojiText text={role.name} />
        </li>
      ))}
    </ul>
  );
}

function Playing({ member: { user, playing } }: { member: Member }) {
  const talking = useTalking(user.id);
  const time = useMinuteClock(({ now }) => playing && playingFor(playing.since, now));
  if (!playing) return null;
  return (
    <div className={styles.game}>
      <GameTile name={playing.name} size={44} />
      <p>
        <small>Playing now</small>
        <strong>
          <EmojiText text={playing.name} />
        </strong>
        <small>
          <EmojiText text={`For ${time}${talking?.nebula ? ` · in ${talking.nebula}` : ""}`} />
        </small>
      </p>
    </div>
  );
}

function mutualText({ mutualCount, mutualFriends }: Ties): string {
  const [one = "", two = ""] = mutualFriends.map(firstName);
  if (mutualCount === 0) return "No mutual friends yet";
  if (mutualCount === 1) return `${one} is a mutual friend`;
  if (mutualCount === 2) return `${one} and ${two} are mutual friends`;
  return `${one}, ${two} and ${mutualCount - 2} more are mutual friends`;
}

const MutualFriends = ({ ties }: { ties: Ties }) => (
  <p className={styles.mutual}>
    <span className={styles.faces}>
      {ties.mutualFriends.map(({ id, displayName, avatarVersion }) => (
        <Avatar key={id} {...{ id, avatarVersion }} name={displayName} size={24} />
      ))}
    </span>
    <EmojiText text={mutualText(ties)} />
  </p>
);

const monthAndYear = formatWith({ month: "short", year: "numeric" });

function Since({ member, isFriend }: { member: Member; isFriend: boolean }) {
  const { user, status, lastSeenAt, joinedAt } = member;
  const made = useConstellation(({ ownerId, name, createdAt }) =>
    ownerId === user.id ? `Made ${name} · ${monthAndYear(createdAt)}` : null,
  );
  const text = useMinuteClock(({ now }) => {
    if (status === "offline" && lastSeenAt) return `Last here ${daysAgo(lastSeenAt, now)}`;
    if (made) return made;
    const isToday = daysBetween(joinedAt, now) === 0;
    const since = isToday ? "today 🎉" : monthAndYear(joinedAt);
    return `Member since ${since}${isFriend ? " · your friend" : ""}`;
  });
  return (
    <p className={styles.since}>
      <EmojiText text={text} />
    </p>
  );
}
