import type { User } from "../../../../bridge/records/User";
import { isMe } from "../../../foundation/answers/session";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { PersonVolumeMenu } from "../../audio/PersonVolumeMenu";
import { useCalls } from "../../basics/store";
import type { PanelView } from "../usePanelView";
import { menuItemsFor, screenMenuItems } from "./menuItems";
import styles from "./TileViewMenu.module.css";

/** Where a tile's menu was asked for, and on whose. Without a person it is the shared screen's. */
export interface TileMenuTarget {
  person: User | null;
  x: number;
  y: number;
}

interface Props {
  target: TileMenuTarget;
  panel: PanelView;
  onClose: () => void;
}

export function TileViewMenu({ target: { person, x, y }, panel, onClose }: Props) {
  // It tells how a voice and a picture fare, and that changes while it is open.
  const calls = useCalls();
  const items = person ? menuItemsFor(calls, person, panel) : screenMenuItems(panel);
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
  const menu = { x, y, onClose, children: entries };
  if (!person) return <ContextMenu label="Shared screen" {...menu} />;
  return isMe(person.id) ? (
    <ContextMenu label="Your tile" {...menu} />
  ) : (
    <PersonVolumeMenu person={person} {...menu} />
  );
}
