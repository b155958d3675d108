/*
 * Draws one direct chat or group in the list. DmRow takes only an id, reads the record from the
 * store and puts the drawing inside a boundary, whose fallback still takes part in the keyboard
 * order. Row then gathers presence, mute state and title for the face, the words, the marks and
 * the badges. Opening, closing and the context menu go out through the list context.
 */
import { type MouseEvent, memo } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { menuPlace } from "../../../foundation/menus/menuPlace";
import { hopping } from "../../../foundation/motion/hops";
import { RowBoundary } from "../../../foundation/RowBoundary";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { BirthdayMark } from "../../../people/basics/BirthdayMark";
import { useFriendLive } from "../../../people/basics/friendsLive";
import { GlowMark } from "../../../people/basics/GlowMark";
import { LiveMark } from "../../../people/basics/LiveMark";
import { usePresenceOf } from "../../../people/basics/presence";
import { useSocial } from "../../../people/basics/social";
import { useConversation } from "../../basics/conversations";
import { isMuted, mutedLabel } from "../../basics/mute";
import { chatTitle, memberCountLabel } from "../../basics/titles";
import { Badges } from "./Badges";
import { GroupFace, PersonFace } from "./Faces";
import { useList, useTabStop } from "./listContext";
import styles from "./Row.module.css";
import { SecondLine } from "./SecondLine";

/**
 * Each selector picks out just this partner's part, a glow or a yes or no for the birthday,
 * instead of the whole collection. The marks are independent, so one, two or three can show
 * together.
 */
function PartnerMarks({ partner: { id, displayName } }: { partner: User }) {
  const glow = useSocial(({ glows }) => glows[id]);
  const birthday = useSocial(({ birthdays }) => birthdays.includes(id));
  const stream = useFriendLive(id);
  return (
    <>
      {glow && <GlowMark glow={glow} name={displayName} />}
      {birthday && <BirthdayMark name={displayName} />}
      {stream && <LiveMark title={stream.title} />}
    </>
  );
}

function Row({ chat, active }: { chat: Conversation; active: boolean }) {
  const { actions, openMenu } = useList();
  // One ref serves both the row's button and its close button, so the two follow the same tab
  // stop.
  const tabStop = useTabStop(chat.id);
  // Null for a group, which is how the code below picks the group's face, the member count as a
  // tooltip and no partner marks.
  const partner = chat.kind === "dm" ? chat.partner : null;
  const presence = usePresenceOf(partner?.id);
  // Worked out against the clock's now, so a mute that runs out takes its hint away without a
  // change to the record. The same value drives the bell and data-muted, which keeps them in step.
  const mutedHint = useMinuteClock(({ now }) =>
    chat.mutedUntil && isMuted(chat, now) ? mutedLabel(chat.mutedUntil, now) : null,
  );

  const title = chatTitle(chat);
  const onContextMenu = (event: MouseEvent) => {
    // Keeps the browser's own menu from opening along with this one.
    event.preventDefault();
    openMenu(chat.id, menuPlace(event));
  };

  // The close button is a sibling of the row's button because HTML allows no button inside
  // another. A pinned chat has none and must be unpinned first. The flags end in undefined rather
  // than false, since React would write a false data attribute out as the text "false".
  return (
    <div className={styles.frame}>
      <button
        ref={tabStop}
        type="button"
        className={styles.row}
        aria-current={active ? "page" : undefined}
        data-bold={active || chat.unreadCount > 0 || undefined}
        data-muted={mutedHint ? true : undefined}
        onClick={() => actions.onOpen(chat.id)}
        onContextMenu={onContextMenu}
      >
        <span {...hopping(chat.id, chat.pinnedAt ? "full" : "soft")}>
          {partner ? <PersonFace user={partner} presence={presence} /> : <GroupFace group={chat} />}
        </span>
        <span className={styles.words}>
          <span className={styles.top}>
            <span
              className={styles.title}
              title={partner ? undefined : `${title} · ${memberCountLabel(chat.memberCount)}`}
            >
              <EmojiText text={title} />
            </span>
            {partner && <PartnerMarks partner={partner} />}
          </span>
          <SecondLine chat={chat} active={active} presence={presence} />
        </span>
        <Badges chat={chat} active={active} mutedHint={mutedHint} />
      </button>
      {!chat.pinnedAt && (
        <button
          ref={tabStop}
          type="button"
          className={styles.close}
          aria-label={`Close ${title}`}
          title="Close chat"
          onClick={() => actions.onCloseChat(chat)}
          onContextMenu={onContextMenu}
        >
          <CloseIcon size={15} />
        </button>
      )}
    </div>
  );
}

/** It can be reached like any row: the arrow keys get past it. */
function Unreadable({ id }: { id: string }) {
  // The paragraph takes the tab stop that the row's buttons would have had, under the same id.
  return (
    <p ref={useTabStop(id)} className={styles.unreadable}>
      This chat can’t be shown.
    </p>
  );
}

/** A direct chat or a group. It reads its own records, and is drawn again only when they change. */
export const DmRow = memo(function DmRow({ id, active }: { id: string; active: boolean }) {
  // Without a record nothing is drawn inside the boundary. Both props are plain values, so memo
  // can compare them directly and skip renders of the parent that leave this row as it was.
  const chat = useConversation(id);
  return (
    <RowBoundary where="chat-list" record={chat} fallback={<Unreadable id={id} />}>
      {chat && <Row chat={chat} active={active} />}
    </RowBoundary>
  );
});
