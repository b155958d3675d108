/*
 * Builds the menu of one group, which opens at its more button or where its row was pressed.
 * Pinning, muting, settings and leaving are handed to the page's actions together with the group.
 * Moving works on the ids of all groups instead, and reports the new order through onReorder. The
 * parent decides whether the menu is there; it learns through onClose when to take it away.
 */
import type { ReactNode } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { GroupIcon, LeaveIcon } from "../../../foundation/icons/people";
import type { Point } from "../../../foundation/layers/placement";
import { Menu, MenuSeparator } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { ListPinIcon } from "../../basics/ListPinIcon";
import { MuteMenuItems } from "../../list/MuteMenuItems";
import { MoveMenuItems } from "../../list/order/MoveMenuItems";
import type { Reorder } from "../../list/order/moving";
import type { GroupsPageActions } from "./GroupsPageActions";
import { useGroupIds } from "./useGroupIds";

interface Props {
  group: Conversation;
  title: string;
  /** The more button, or where the row was pressed. */
  at: Element | Point;
  actions: GroupsPageActions;
  onReorder: Reorder;
  onClose: () => void;
}

export function GroupMenu({ group, title, at, actions, onReorder, onClose }: Props) {
  // The props that the plain items share. The action is wrapped so that it gets the group and not
  // the click event; onClose goes along for the item to close the menu.
  const item = (icon: ReactNode, act: (group: Conversation) => void) => ({
    icon,
    onClose,
    onClick: () => act(group),
  });
  return (
    <Menu
      at={at}
      align={at instanceof Element ? "end" : "start"}
      label={`${title} options`}
      onClose={onClose}
    >
      <MenuItem {...item(<ListPinIcon size={18} />, actions.onTogglePin)}>
        {group.pinnedAt ? "Unpin from sidebar" : "Pin to sidebar"}
      </MenuItem>
      <MuteMenuItems
        conversation={group}
        onMute={(duration) => actions.onMute(group, duration)}
        onClose={onClose}
      />
      <MenuSeparator />
      {/* Among all of them, also while a search shows only some. */}
      <MoveMenuItems ids={useGroupIds()} id={group.id} onReorder={onReorder} onClose={onClose} />
      <MenuSeparator />
      <MenuItem {...item(<GroupIcon size={18} />, actions.onGroupSettings)}>
        Group settings
      </MenuItem>
      <MenuItem danger {...item(<LeaveIcon size={18} />, actions.onLeave)}>
        Leave group
      </MenuItem>
    </Menu>
  );
}
