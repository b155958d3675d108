import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../foundation/icons/editing";
import { dismissToast, useToast } from "../../foundation/toast";
import styles from "./Toast.module.css";

export function Toast() {
  const toast = useToast((state) => state.toast);
  if (!toast) return null;
  return (
    <div key={toast} role="status" className={styles.toast}>
      <p>
        <EmojiText text={toast} />
      </p>
      <IconButton label="Dismiss" onClick={dismissToast}>
        <CloseIcon size={16} />
      </IconButton>
    </div>
  );
}
