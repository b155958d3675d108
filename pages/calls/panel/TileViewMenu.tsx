/*
 * Turns a list of items into the menu of one tile, opened where it was asked for. An item with an
 * action becomes a button, and one without becomes a plain line of text.
 */
import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { ContextMenu } from "../../foundation/menus/ContextMenu";
import { MenuItem } from "../../foundation/menus/MenuItem";
import { isMe } from "../../foundation/session";
import { PersonVolumeMenu } from "../audio/PersonVolumeMenu";
import styles from "./TileViewMenu.module.css";

/** Where a tile's menu was asked for, and on whose. */
export interface TileMenuTarget {
  person: User;
  x: number;
  y: number;
}

export interface TileMenuItem {
  label: string;
  icon: ReactNode;
  /** None for what only tells something. */
  action?: () => void;
}

interface Props {
  target: TileMenuTarget;
  items: readonly TileMenuItem[];
  onClose: () => void;
}

export function TileViewMenu({ target: { person, x, y }, items, onClose }: Props) {
  // The label doubles as the React key, so no two items of one menu may share a label.
  const entries = items.map(({ label, icon, action }) =>
    action ? (
      <MenuItem key={label} icon={icon} onClose={onClose} onClick={action}>
        {label}
      </MenuItem>
    ) : (
      <div key={label} className={styles.fact}>
        {icon}
        {label}
      </div>
    ),
  );
  // Both menus take the same place, closing and entries. Only somebody else's tile gets the one
  // with their volume.
  const menu = { x, y, onClose, children: entries };
  return isMe(person.id) ? (
    <ContextMenu label="Your tile" {...menu} />
  ) : (
    <PersonVolumeMenu person={person} {...menu} />
  );
}
