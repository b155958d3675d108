/*
 * Shows the context menu of a nebula, with one entry to enter it and, where allowed, one to pin or
 * unpin it. Both hand the whole row to the given actions, and the pin state is read from the
 * store.
 */
import type { NebulaPin } from "../../../../bridge/records/constellations/Nebula";
import { GalaxyIcon } from "../../../constellations/basics/icons";
import { isPinned, mayPin, usePins } from "../../../constellations/basics/lists";
import type { Point } from "../../../foundation/layers/placement";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { ListPinIcon } from "../../basics/ListPinIcon";
import type { NebulaActions } from "../ChatListProps";

interface Props {
  row: NebulaPin;
  at: Point;
  actions: NebulaActions;
  onClose: () => void;
}

export function NebulaMenu({ row, at, actions, onClose }: Props) {
  const { id, name } = row.nebula;
  // Subscribes to the yes or no for this one id, so the pin entry's wording follows the store and
  // not the row that was passed in. One toggle action serves both wordings.
  const pinned = usePins((pins) => isPinned(pins, id));
  return (
    <ContextMenu {...at} label={`#${name} options`} onClose={onClose}>
      <MenuItem
        icon={<GalaxyIcon size={18} />}
        onClose={onClose}
        onClick={() => actions.onEnter(row)}
      >
        Open in Constellations
      </MenuItem>
      {mayPin(row.nebula) && (
        <MenuItem
          icon={<ListPinIcon size={18} />}
          onClose={onClose}
          onClick={() => actions.onTogglePin(row)}
        >
          {pinned ? "Unpin from Nimbro dock" : "Pin to Nimbro dock"}
        </MenuItem>
      )}
    </ContextMenu>
  );
}
