import { type ReactNode, useEffect, useEffectEvent } from "react";
import { IconButton } from "../controls/IconButton";
import { EmojiText } from "../emoji/EmojiText";
import { CloseIcon } from "../icons/editing";
import styles from "./PassingCard.module.css";

interface Props {
  /** Without it, it stays until its person has done with it. */
  shownMs?: number;
  face: ReactNode;
  title?: string;
  children: ReactNode;
  buttons: ReactNode;
  /** The name of its cross. */
  closeLabel?: string;
  onClose: () => void;
}

/** News that may call for an answer soon. */
export function PassingCard(props: Props) {
  const { shownMs, face, title, children, buttons, closeLabel = "Dismiss", onClose } = props;
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (shownMs === undefined) return;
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
      <IconButton label={closeLabel} onClick={onClose}>
        <CloseIcon size={16} />
      </IconButton>
    </div>
  );
}
