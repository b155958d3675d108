import type { ComponentType } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { ChevronIcon } from "../../../foundation/icons/editing";
import { CheckIcon } from "../../../foundation/icons/forms";
import type { IconProps } from "../../../foundation/icons/IconFrame";
import { BellIcon, BellOffIcon } from "../../../foundation/icons/people";
import type { Point } from "../../../foundation/layers/placement";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { markRead, moveAtFront, mute, pinToFront } from "../../basics/lists/cardChanges";

interface Props {
  card: ConstellationCard;
  at: Point;
  /** Of those at the front, in their order. */
  pinnedIds: readonly string[];
  onClose: () => void;
}

const LeftIcon = (props: IconProps) => <ChevronIcon direction="left" {...props} />;
const RightIcon = (props: IconProps) => <ChevronIcon direction="right" {...props} />;

export function BubbleMenu({ card, at, pinnedIds, onClose }: Props) {
  const { id, name, sidebarPin, muted } = card;
  const isPinned = sidebarPin !== null;
  const entry = (Icon: ComponentType<IconProps>, act: () => Promise<void>) => ({
    icon: <Icon size={18} />,
    onClose,
    onClick: () => void act(),
  });
  return (
    <ContextMenu {...at} label={`${name} options`} onClose={onClose}>
      <MenuItem {...entry(ListPinIcon, () => pinToFront(id, !isPinned))}>
        {isPinned ? "Unpin from the front" : "Pin to the front"}
      </MenuItem>
      {isPinned && id !== pinnedIds[0] && (
        <MenuItem {...entry(LeftIcon, () => moveAtFront(id, -1))}>Move left</MenuItem>
      )}
      {isPinned && id !== pinnedIds.at(-1) && (
        <MenuItem {...entry(RightIcon, () => moveAtFront(id, 1))}>Move right</MenuItem>
      )}
      <MenuItem {...entry(CheckIcon, () => markRead(id))}>Mark as read</MenuItem>
      <MenuItem {...entry(muted ? BellIcon : BellOffIcon, () => mute(id, muted ? null : "1h"))}>
        {muted ? "Unmute" : "Mute for 1 hour"}
      </MenuItem>
    </ContextMenu>
  );
}
