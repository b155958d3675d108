import { useState } from "react";
import type { ConstellationMark } from "../../../../bridge/records/Board";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { clearChat } from "../../../chat/basics/chatTools";
import { answerOf } from "../../../foundation/answers/session";
import { IconButton } from "../../../foundation/controls/IconButton";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { EraserIcon } from "../../../foundation/icons/editing";
import { MoreIcon } from "../../../foundation/icons/people";
import { Menu } from "../../../foundation/menus/Menu";
import { MenuItem } from "../../../foundation/menus/MenuItem";
import { useMenuButton } from "../../../foundation/menus/useMenuButton";
import { showToast } from "../../../foundation/toast";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { GalaxyIcon } from "../../basics/icons";
import styles from "./HeaderExtra.module.css";

interface Props {
  constellation: ConstellationMark;
  nebula: Nebula;
  /** Leads up to it. */
  onOpen: () => void;
  onCleared: (clearedAt: string) => void;
}

/** What the main window adds to a nebula's header: where it lies, and what I can do with it from here. */
export function HeaderExtra({ constellation, nebula, onOpen, onCleared }: Props) {
  const { id, name, color, iconVersion } = constellation;
  const { opener, menu } = useMenuButton();
  const [isAsking, setAsking] = useState(false);

  async function clear(): Promise<void> {
    setAsking(false);
    const answer = await answerOf(clearChat.clear(nebula.conversationId), (message) =>
      showToast(message || "Couldn't clear it. Try again."),
    );
    if (answer?.ok) onCleared(answer.data.clearedAt);
  }

  return (
    <>
      <span className={styles.crumb} title={name}>
        <ConstellationIcon {...{ id, name, color, iconVersion }} size={20} />
        <span>
          <EmojiText text={name} />
        </span>
      </span>
      <IconButton label="Open in Constellations" onClick={onOpen}>
        <GalaxyIcon size={20} />
      </IconButton>
      <IconButton label="More" {...opener}>
        <MoreIcon size={20} />
      </IconButton>
      {menu && (
        <Menu align="end" width={280} label="More" {...menu}>
          <MenuItem
            danger
            icon={<EraserIcon size={18} />}
            onClose={menu.onClose}
            onClick={() => setAsking(true)}
          >
            Clear for you <small className={styles.note}>Everyone else keeps every message</small>
          </MenuItem>
        </Menu>
      )}
      {isAsking && (
        <ConfirmDialog
          danger
          title={`Clear #${nebula.name} for you?`}
          message={`It’ll start empty for you, on all your devices. Everyone in ${name} still sees every message.`}
          confirmLabel="Clear"
          onConfirm={clear}
          onCancel={() => setAsking(false)}
        />
      )}
    </>
  );
}
