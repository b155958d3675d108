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
  /** Its buttons are so short that they stay in the row, however narrow that is. */
  inRow?: boolean;
  /** The name of its cross. */
  closeLabel?: string;
  /** For one that asks something: it is a dialog by this name, and leaves the focus where it is. */
  question?: string;
  onClose: () => void;
}

/** News that may call for an answer soon. */
export function PassingCard(props: Props) {
  const {
    shownMs,
    face,
    title,
    children,
    buttons,
    inRow = false,
    closeLabel = "Dismiss",
    question,
    onClose,
  } = props;
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (shownMs === undefined) return;
    const timer = setTimeout(() => close(), shownMs);
    return () => clearTimeout(timer);
  }, [shownMs]);

  const told = question
    ? { role: "dialog", "aria-label": question, "aria-live": "polite" as const }
    : { role: "status" };
  return (
    <div {...told} className={styles.card} data-in-row={inRow}>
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
