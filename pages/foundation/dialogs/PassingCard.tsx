import { type ReactNode, useEffect, useEffectEvent } from "react";
import { IconButton } from "../controls/IconButton";
import { EmojiText } from "../emoji/EmojiText";
import { CloseIcon } from "../icons/editing";
import styles from "./PassingCard.module.css";

interface Props {
  shownMs: number;
  face: ReactNode;
  title?: string;
  children: ReactNode;
  buttons: ReactNode;
  onClose: () => void;
}

/** News that may call for an answer soon. It goes by itself. */
export function PassingCard({ shownMs, face, title, children, buttons, onClose }: Props) {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const timer = setTimeout(() => close(), shownMs);
    return () => clearTimeout(timer);
  }, [shownMs]);

  return (
    <div role="status" className={styles.card}>
      {face}
      <p className={styles.words}>
        {title && (
          <>
            <strong className={styles.title}>
              <EmojiText text={title} />
            </strong>{" "}
          </>
        )}
        {children}
      </p>
      <div className={styles.buttons}>{buttons}</div>
      <IconButton label="Dismiss" onClick={onClose}>
        <CloseIcon size={16} />
      </IconButton>
    </div>
  );
}
