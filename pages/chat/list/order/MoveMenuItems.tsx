/*
 * Offers two menu entries that move a row one place up or down. Each hands the whole new order of
 * ids to onReorder.
 */
import type { ReactNode } from "react";
import { ArrowDownIcon, ArrowUpIcon } from "../../../foundation/icons/editing";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { type Reorder, withMoved } from "./moving";

interface Props {
  ids: readonly string[];
  id: string;
  onReorder: Reorder;
  /** The menu's own. */
  onClose: () => void;
}

export function MoveMenuItems({ ids, id, onReorder, onClose }: Props) {
  const place = ids.indexOf(id);
  // The target counts places once the row itself is taken out. In [a, b, c], moving b down aims at
  // 2, which gives [a, c, b]; moving a up aims at -1, so that entry is disabled.
  const item = (icon: ReactNode, to: number) => ({
    icon,
    disabled: to < 0 || to >= ids.length,
    onClose,
    onClick: () => onReorder(withMoved(ids, id, to)),
  });
  return (
    <>
      <MenuItem {...item(<ArrowUpIcon size={18} />, place - 1)}>Move up</MenuItem>
      <MenuItem {...item(<ArrowDownIcon size={18} />, place + 1)}>Move down</MenuItem>
    </>
  );
}
