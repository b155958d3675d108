import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Point } from "../../../foundation/layers/placement";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { showToast } from "../../../foundation/toast";
import { SIDEBAR_PINS_MAX } from "../../basics/choices";
import { markRead, pinnedOf, pinToFront } from "../../basics/lists/cardChanges";
import { useCards } from "../../basics/lists/lists";
import { openConstellation } from "../../basics/ways/joining";

function togglePin({ id, name, sidebarPin }: ConstellationCard): void {
  const isPinned = sidebarPin !== null;
  if (isPinned || pinnedOf(useCards.getState()).length < SIDEBAR_PINS_MAX)
    void pinToFront(id, !isPinned);
  else showToast(`You can pin up to ${SIDEBAR_PINS_MAX}. Unpin one to make room for ${name}.`);
}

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
    <MenuItem onClose={onClose} onClick={() => togglePin(card)}>
      {card.sidebarPin === null ? "Pin to sidebar" : "Unpin from sidebar"}
    </MenuItem>
    <MenuItem onClose={onClose} onClick={() => void markRead(card.id)}>
      Mark as read
    </MenuItem>
  </ContextMenu>
);
