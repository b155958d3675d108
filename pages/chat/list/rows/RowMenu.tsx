/*
 * Keeps track of which chat's menu is open and draws that menu. The hook remembers a chat id and a
 * point, looks the record up on each render and gives out the menu or a falsy value. RowMenu turns
 * the record into entries that depend on its kind, its pin and the actions on offer, and passes
 * each choice to the list's actions.
 */
import { type ComponentType, useCallback, useState } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { CloseIcon } from "../../../foundation/icons/editing";
import type { IconProps } from "../../../foundation/icons/IconFrame";
import { GroupIcon, LeaveIcon, ProfileIcon } from "../../../foundation/icons/people";
import type { Point } from "../../../foundation/layers/placement";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuSeparator } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useConversation } from "../../basics/conversations";
import { ListPinIcon } from "../../basics/ListPinIcon";
import { chatTitle } from "../../basics/titles";
import { MuteMenuItems } from "../MuteMenuItems";
import { MoveMenuItems } from "../order/MoveMenuItems";
import { useList } from "./listContext";

/** The list's one menu. It closes with its chat, should that leave the list. */
export function useRowMenu() {
  // Holds the id and not the record, so an open menu shows the chat as it is now, for instance
  // after it was pinned elsewhere.
  const [press, setPress] = useState<{ id: string; at: Point } | null>(null);
  const chat = useConversation(press?.id ?? null);
  // Setting state during render makes React render again at once, before children are drawn. The
  // condition ends the loop, since press is null the next time. Without the reset, the menu would
  // reappear if the chat came back.
  if (press && !chat) setPress(null);
  return {
    menu: press && chat && { chat, at: press.at },
    openMenu: useCallback((id: string, at: Point) => setPress({ id, at }), []),
    // Made anew on each render, unlike openMenu, whose identity stays the same for whoever depends
    // on it.
    closeMenu: () => setPress(null),
  };
}

interface Props {
  chat: Conversation;
  at: Point;
  pinnedIds: readonly string[];
  onClose: () => void;
}

export function RowMenu({ chat, at, pinnedIds, onClose }: Props) {
  const { actions } = useList();
  // Both are optional, and their entries are left out without them. As constants they stay
  // narrowed inside the click handlers, where TypeScript would forget a check made on actions
  // itself.
  const { onViewProfile, onGroupSettings } = actions;
  const { id, partner, pinnedAt } = chat;

  // Gives the props that the plain entries share, so none of them is left without onClose.
  const entry = (Icon: ComponentType<IconProps>, onClick: () => void) => ({
    icon: <Icon size={18} />,
    onClick,
    onClose,
  });

  // Moving needs a pinned chat and at least one other to trade places with. Closing is offered
  // only for an unpinned chat, the same rule as for the row's own close button. Each separator
  // sits inside its condition, so none is left without entries after it.
  return (
    <ContextMenu {...at} label={`${chatTitle(chat)} chat options`} onClose={onClose}>
      <MenuItem {...entry(ListPinIcon, () => actions.onTogglePin(chat))}>
        {pinnedAt ? "Unpin chat" : "Pin chat"}
      </MenuItem>
      {pinnedAt && pinnedIds.length > 1 && (
        <MoveMenuItems
          ids={pinnedIds}
          id={id}
          onReorder={actions.onReorderPins}
          onClose={onClose}
        />
      )}
      <MuteMenuItems
        conversation={chat}
        onMute={(duration) => actions.onMute(chat, duration)}
        onClose={onClose}
      />
      {chat.kind === "dm" && partner && onViewProfile && (
        <MenuItem {...entry(ProfileIcon, () => onViewProfile(partner))}>View profile</MenuItem>
      )}
      {chat.kind === "group" && (
        <>
          {onGroupSettings && (
            <MenuItem {...entry(GroupIcon, () => onGroupSettings(chat))}>Group settings</MenuItem>
          )}
          <MenuSeparator />
          <MenuItem danger {...entry(LeaveIcon, () => actions.onLeaveGroup(chat))}>
            Leave group
          </MenuItem>
        </>
      )}
      {!pinnedAt && (
        <>
          <MenuSeparator />
          <MenuItem {...entry(CloseIcon, () => actions.onCloseChat(chat))}>Close chat</MenuItem>
        </>
      )}
    </ContextMenu>
  );
}
