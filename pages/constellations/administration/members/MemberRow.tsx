/*
 * Draws one row of the member list: avatar, name, role chips, a line of facts, and the buttons for
 * what the viewer may do with that member. Roles and ownership aren't changed here: the row hands
 * the member, the kind of question and the pressed button to `onOpen`, and the caller decides what
 * opens. A kick is sent straight from the row through `run`. The viewer's rights are read from the
 * constellation by selectors, so the buttons follow it without new props.
 */
import { memo } from "react";
import type { StoreApi } from "zustand";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { isMe } from "../../../foundation/answers/session";
import { Avatar } from "../../../foundation/avatars/Avatar";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { tabStopRef } from "../../../foundation/rowKeys";
import { useOnce } from "../../../foundation/rows/useOnce";
import { formatWith } from "../../../foundation/time/formatWith";
import { useTimeZone } from "../../../foundation/time/minuteClock";
import { api } from "../../basics/client";
import { roleColorsOf } from "../../basics/colors";
import { useConstellation, useHere } from "../../basics/here";
import { can, isGiven, outranks, rolesBelowMe, topRole } from "../../basics/rights";
import { useChanges } from "../basics/changes";
import { RoleDot } from "../basics/RoleDot";
import styles from "./MemberRow.module.css";

const day = formatWith({ month: "short", day: "numeric", year: "numeric" });

/** Of one member: what is open about them, and the button that has opened it. */
export interface Opened {
  member: Member;
  what: "roles" | "transfer";
  /**
   * The role picker is placed at this element; the question about a transfer makes no use of it.
   */
  by: Element;
}

interface Props {
  member: Member;
  tabStop: StoreApi<string>;
  /**
   * Has to be the same function from one draw to the next, or `memo` lets the row be drawn again.
   */
  onOpen: (opened: Opened) => void;
}

/** Tab leads from the row to its buttons. It is drawn again only when what it shows changes. */
export const MemberRow = memo(function MemberRow(props: Props) {
  const { member, tabStop } = props;
  const { user, joinedAt, timedOutUntil } = member;
  const { id, displayName, avatarVersion } = user;
  const mine = isMe(id);
  const top = useConstellation((detail) => topRole(detail, id));
  // A top role of the kind `member` gives no colour, and `undefined` then leaves the name in the
  // one it inherits.
  const color = top && top.kind !== "member" ? roleColorsOf(top).light : undefined;
  useTimeZone();
  // Parts that are missing fall out at `filter(Boolean)` below, so no separator is left over: with
  // Newt on top and no timeout it reads "Newt · joined Mar 3, 2025".
  const line = [top?.name, `joined ${day(joinedAt)}`, timedOutUntil && "timed out"];
  return (
    <article ref={tabStopRef(tabStop, id)} aria-label={displayName} className={styles.row}>
      <Avatar {...{ id, avatarVersion, mine }} name={displayName} size={36} />
      <div className={styles.words}>
        <header>
          <h3>
            <span style={{ color }}>
              <EmojiText text={displayName} />
            </span>
            {mine && " (you)"}
          </h3>
          <RoleChips member={member} />
        </header>
        <p>
          <EmojiText text={line.filter(Boolean).join(" · ")} />
        </p>
      </div>
      <Acts {...props} />
    </article>
  );
});

function RoleChips({ member: { roleIds } }: Pick<Props, "member">) {
  const roles = useConstellation((detail) => detail.roles);
  // Going through the constellation's roles keeps their order, whatever that of `roleIds`, and an
  // id that no longer has a role shows nothing.
  const held = roles.filter((role) => isGiven(role) && roleIds.includes(role.id));
  if (held.length === 0) return null;
  return (
    <ul aria-label="Roles" className={styles.roles}>
      {held.map((role) => (
        <li key={role.id}>
          <RoleDot role={role} />
          <span>
            <EmojiText text={role.name} />
          </span>
        </li>
      ))}
    </ul>
  );
}

/** What I may do with them. */
function Acts({ member, tabStop, onOpen }: Props) {
  const { constellationId, me } = useHere();
  const { run } = useChanges();
  const { once, busy } = useOnce();
  const { id } = member.user;
  const isOwner = useConstellation((detail) => detail.me.owner);
  const isAbove = useConstellation((detail) => outranks(detail, me.id, id));
  // The right alone isn't enough: with no role below mine the picker would open without a single
  // checkbox.
  const mayGive = useConstellation(
    (detail) => can(detail, "manageRoles") && rolesBelowMe(detail).length > 0,
  );
  const mayKick = useConstellation((detail) => can(detail, "timeoutKick"));
  const ref = tabStopRef(tabStop, id);
  const opening = (what: Opened["what"]) => ({
    ref,
    small: true,
    look: "quiet" as const,
    onClick: ({ currentTarget: by }: { currentTarget: Element }) => onOpen({ member, what, by }),
  });
  // A moderator of rank 8 gets Roles and Kick for somebody topped by Newt at 7, and nothing for a
  // fellow Warden at 8. The owner gets Roles on their own row too, Make Owner on those of others,
  // and no Kick.
  return (
    <div className={styles.acts}>
      {mayGive && (isAbove || (isOwner && id === me.id)) && (
        <Button aria-haspopup="dialog" {...opening("roles")}>
          Roles
        </Button>
      )}
      {isOwner && id !== me.id && <Button {...opening("transfer")}>Make Owner</Button>}
      {!isOwner && isAbove && mayKick && (
        <Button
          ref={ref}
          small
          look="wary"
          {...once(() => run(() => api.kick(constellationId, id, "")))}
          aria-busy={busy}
        >
          Kick
        </Button>
      )}
    </div>
  );
}
