import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Folder } from "../../../../bridge/records/constellations/Folder";
import { PencilIcon } from "../../../foundation/icons/editing";
import { CheckIcon } from "../../../foundation/icons/forms";
import { BellIcon, BellOffIcon, GroupIcon } from "../../../foundation/icons/people";
import type { Point } from "../../../foundation/layers/placement";
import { ContextMenu } from "../../../foundation/menus/ContextMenu";
import { MenuSeparator } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { FOLDER_COLORS } from "../../basics/colors";
import { markRead, mute } from "../../basics/lists/cardChanges";
import { changeFolders, editFolder } from "../../basics/lists/folders";
import { folderName } from "./FolderItem";
import styles from "./FolderMenu.module.css";

interface Props {
  folder: Folder;
  cards: readonly ConstellationCard[];
  at: Point;
  onClose: () => void;
  onRename: () => void;
}

/** What I can do with a folder, or with all that lies in it. */
export function FolderMenu({ folder, cards, at, onClose, onRename }: Props) {
  const { id, color } = folder;
  const isMuted = cards.every((card) => card.muted);

  function ungroup(): void {
    void changeFolders((all) => all.filter((each) => each.id !== id));
  }

  return (
    <ContextMenu
      {...at}
      width={280}
      label={`${folderName(folder, cards)} options`}
      onClose={onClose}
    >
      <MenuItem icon={<PencilIcon size={18} />} onClose={onClose} onClick={onRename}>
        Rename folder
      </MenuItem>
      <fieldset aria-label="Folder color" className={styles.colors}>
        <span aria-hidden="true">Folder color</span>
        {FOLDER_COLORS.map((each) => (
          <button
            key={each}
            type="button"
            role="menuitemradio"
            aria-checked={each === color}
            aria-label={each}
            style={{ background: each }}
            onClick={() => {
              onClose();
              void editFolder(id, { color: each });
            }}
          />
        ))}
      </fieldset>
      <MenuItem
        icon={<CheckIcon size={18} />}
        onClose={onClose}
        onClick={() => {
          for (const card of cards) void markRead(card.id);
        }}
      >
        Mark all as read
      </MenuItem>
      <MenuItem
        icon={isMuted ? <BellIcon size={18} /> : <BellOffIcon size={18} />}
        onClose={onClose}
        onClick={() => {
          for (const card of cards) void mute(card.id, isMuted ? null : "forever");
        }}
      >
        {isMuted ? "Unmute folder" : "Mute folder"}
      </MenuItem>
      <MenuSeparator />
      <MenuItem
        icon={<GroupIcon size={18} />}
        hint="keeps the constellations"
        onClose={onClose}
        onClick={ungroup}
      >
        Ungroup
      </MenuItem>
    </ContextMenu>
  );
}
