import type { OverlayState } from "../../../../bridge/records/Overlay";
import { Firefly } from "../../../foundation/brand/Firefly";
import { nimbro } from "../../../foundation/bridge";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../../foundation/icons/editing";
import { Keys } from "../Keys";
import styles from "./TopBar.module.css";

export const TopBar = ({ openKey, state }: { openKey: string; state: OverlayState }) => (
  <header className={styles.bar}>
    <Firefly width={28} />
    <h1>Nimbro</h1>
    <p className={styles.place}>
      {state.preview
        ? "Trying the overlay"
        : state.game && <EmojiText text={`Playing ${state.game}`} />}
    </p>
    <p>
      <Keys keys={openKey} /> or Esc to go back{!state.preview && " to the game"}
    </p>
    <IconButton label="Close overlay" title="Close" onClick={() => nimbro.overlay.close()}>
      <CloseIcon />
    </IconButton>
  </header>
);
