import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Point } from "../../../foundation/layers/placement";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { openConstellation } from "../../basics/joining";
import { markRead, toggleSidebarPin } from "./cardChanges";

interface Props {
  card: ConstellationCard;
  at: Point;
  onClose: () => void;
}

export const CardMenu = ({ card, at, onClose }: Props) => (
  <ContextMenu {...at} label={`${card.name} options`} onClose={onClose}>
    <MenuItem onClose={onClose} onClick={() => openConstellation(card.id)}>
      Open
    </MenuItem>
    <MenuItem onClose={onClose} onClick={() => toggleSidebarPin(card)}>
      {card.sidebarPin === null ? "Pin to sidebar" : "Unpin from sidebar"}
    </MenuItem>
    <MenuItem onClose={onClose} onClick={() => void markRead(card)}>
      Mark as read
    </MenuItem>
  </ContextMenu>
);
