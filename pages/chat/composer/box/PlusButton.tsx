import { type ChangeEvent, useRef, useState } from "react";
import { useStore } from "zustand";
import { IconButton } from "../../../foundation/controls/IconButton";
import { PhotoIcon, PlusIcon } from "../../../foundation/icons/editing";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { keepFocus } from "../../basics/keepFocus";
import { useChatState } from "../../conversation/chat";
import { LanternIcon } from "../../messages/icons";
import { useComposer } from "../context";
import styles from "./Controls.module.css";

export function PlusButton() {
  const { chat, uploads, lantern } = useComposer();
  const isLantern = useStore(lantern);
  const hasLanterns = useChatState(({ nebula, threadMode }) => !nebula && !threadMode);
  const [anchor, setAnchor] = useState<Element | null>(null);
  const chooser = useRef<HTMLInputElement>(null);
  const close = () => setAnchor(null);

  function onChosen({ currentTarget: input }: ChangeEvent<HTMLInputElement>): void {
    uploads.addFiles([...(input.files ?? [])]);
    // Else the same file could not be chosen again.
    input.value = "";
  }

  function toggleLantern(): void {
    lantern.setState(!isLantern);
    chat.focusComposer();
  }

  return (
    <>
      <IconButton
        label="Add photos, files, a poll or a game"
        title="Photos, videos, files and more"
        aria-haspopup="menu"
        aria-expanded={anchor !== null}
        onMouseDown={keepFocus}
        onClick={({ currentTarget }) => setAnchor(anchor ? null : currentTarget)}
      >
        <PlusIcon size={20} />
      </IconButton>
      <input ref={chooser} type="file" multiple hidden onChange={onChosen} />
      {anchor && (
        <Menu at={anchor} side="above" label="Add to your message" onClose={close}>
          <MenuItem icon={<PhotoIcon />} onClose={close} onClick={() => chooser.current?.click()}>
            Photos, videos or files
          </MenuItem>
          {hasLanterns && (
            <MenuItem icon={<LanternIcon size={20} />} onClose={close} onClick={toggleLantern}>
              Lantern message {isLantern && <span className={styles.tick}>✓</span>}
              <small className={styles.subline}>Fades away once it’s read</small>
            </MenuItem>
          )}
        </Menu>
      )}
    </>
  );
}
