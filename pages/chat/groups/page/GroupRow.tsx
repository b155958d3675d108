/*
 * Shows one group in the list of groups: its avatar, title, a line about a call or its members,
 * the unread count, and buttons to open it or its menu. The row takes an id and looks the group up
 * itself, so news of one group need not redraw the others. The menu has two ways in, the more
 * button and a context menu event, which end in the same GroupMenu. What a press does is left to
 * the page's actions.
 */
import { type MouseEvent, memo, useRef, useState } from "react";
import { flushSync } from "react-dom";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { User } from "../../../../bridge/records/User";
import { useCallLine } from "../../../calls/basics/useCallLine";
import { GroupAvatar } from "../../../foundation/avatars/GroupAvatar";
import { Badge } from "../../../foundation/controls/Badge";
import { IconButton } from "../../../foundation/controls/IconButton";
import { pressInRow } from "../../../foundation/controls/pressInRow";
import rows from "../../../foundation/controls/rows.module.css";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ChatIcon, GripIcon, MoreIcon } from "../../../foundation/icons/people";
import type { Point } from "../../../foundation/layers/placement";
import { menuPlace } from "../../../foundation/menus/menuPlace";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { reveal } from "../../../foundation/reveal";
import { countText } from "../../../foundation/text/countText";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { firstName } from "../../../people/basics/names";
import { useOnlineCount } from "../../../people/basics/presence";
import { useConversation } from "../../basics/conversations";
import { ListPinIcon } from "../../basics/ListPinIcon";
import { isMuted } from "../../basics/mute";
import { chatTitle, listNames, memberCountLabel } from "../../basics/titles";
import { GroupMenu } from "./GroupMenu";
import styles from "./GroupsPage.module.css";
import type { GroupsPageActions } from "./GroupsPageActions";

const KEYBOARD_MENU_INSET = 60;

interface Props {
  id: string;
  me: User;
  canDrag: boolean;
  actions: GroupsPageActions;
}

/** It reads its own group, and is drawn again only when that changes. */
export const GroupRow = memo(function GroupRow({ id, ...props }: Props) {
  const group = useConversation(id);
  // Draws nothing while there is no group for the id. Row can thus count on a group in all its
  // hooks.
  return group && <Row group={group} {...props} />;
});

function Row({ group, me, canDrag, actions }: Omit<Props, "id"> & { group: Conversation }) {
  const { id, members, unreadCount } = group;
  const title = chatTitle(group);
  // Whether a group is muted depends on the time as well, so it is worked out from the clock's
  // now: a mute can run out without any change to the group.
  const muted = useMinuteClock(({ now }) => isMuted(group, now));
  const row = useRef<HTMLDivElement>(null);
  const { opener, menu } = useMenuButton();
  // Where a context menu was asked for; null when there is none. The menu from the more button
  // keeps its own state in useMenuButton.
  const [point, setPoint] = useState<Point | null>(null);
  // Brings both ways in to one shape, a place and a way to close. If both are set, the button's
  // menu wins, so there is never more than one.
  const shownMenu = menu ?? (point && { at: point, onClose: () => setPoint(null) });

  const pressable = {
    ...pressInRow(() => actions.onOpen(id)),
    onContextMenu(event: MouseEvent): void {
      // Keeps the browser's own context menu from opening over this one.
      event.preventDefault();
      setPoint(menuPlace(event, KEYBOARD_MENU_INSET));
    },
  };

  function onReorder(ids: string[]): void {
    // React would otherwise put the redraw off until after this handler, and reveal would scroll
    // to where the row stood before the move.
    flushSync(() => actions.onReorder(ids));
    // Moved again and again by its menu, it would leave the window.
    reveal(row.current);
  }

  // The menu is drawn beside the row's element, not inside it. React passes events up through the
  // component tree, so a click in a nested menu would reach the row's handlers and open the chat.
  return (
    <>
      <div
        ref={row}
        className={`${rows.row} ${rows.pressable} ${styles.row}`}
        data-menu-open={shownMenu ? "" : undefined}
        {...pressable}
      >
        {canDrag && (
          <span className={styles.grip} title="Drag to move">
            <GripIcon size={16} />
          </span>
        )}
        <GroupAvatar members={members} me={me} group={group} size={44} ring="var(--behind)" />
        <div className={rows.words}>
          <p className={styles.title}>
            <bdi className={rows.name}>
              <EmojiText text={title} />
            </bdi>
            {group.pinnedAt && (
              <span role="img" aria-label="Pinned to the sidebar" title="Pinned to the sidebar">
                <ListPinIcon size={15} />
              </span>
            )}
          </p>
          <GroupLine group={group} />
        </div>
        <span className={styles.unread} data-muted={muted}>
          <Badge count={unreadCount} label={`${countText(unreadCount)} unread`}>
            {countText(unreadCount)}
          </Badge>
        </span>
        <div className={rows.buttons}>
          <IconButton label={`Open ${title}`} title="Open chat" onClick={() => actions.onOpen(id)}>
            <ChatIcon />
          </IconButton>
          <IconButton label={`More options for ${title}`} {...opener}>
            <MoreIcon />
          </IconButton>
        </div>
      </div>
      {shownMenu && (
        <GroupMenu
          group={group}
          title={title}
          actions={actions}
          onReorder={onReorder}
          {...shownMenu}
        />
      )}
    </>
  );
}

/**
 * A call takes the place of the member line, which comes back once useCallLine has nothing to
 * tell.
 */
function GroupLine({ group }: { group: Conversation }) {
  const call = useCallLine(group);
  if (!call) return <MemberLine group={group} />;
  return (
    <p className={rows.line}>
      <strong className={styles.call}>{call}</strong>
    </p>
  );
}

/** The title of a group without a name lists its members already. */
function MemberLine({ group: { name, members, memberCount } }: { group: Conversation }) {
  // Counts among members, which leaves me out, while memberCount includes me: a group of just me
  // reads "1 member · 0 online".
  const online = useOnlineCount(members);
  // For a named group with four others, one of them online, the line reads "5 members · 1 online ·
  // Ari, Bea and 2 others". Without a name this part is empty and its dot is left out too.
  const names = name ? listNames(members.map(firstName)) : "";
  return (
    <p className={rows.line}>
      {memberCountLabel(memberCount)} · {online} online
      {names && <EmojiText text={` · ${names}`} />}
    </p>
  );
}
