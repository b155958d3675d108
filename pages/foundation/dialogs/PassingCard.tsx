import { type ReactNode, useEffect, useEffectEvent } from "react";
import { IconButton } from "../controls/IconButton";
import { CloseIcon } from "../icons/editing";
import styles from "./PassingCard.module.css";

interface Props {
  /** Says where it lies, and how wide it is. */
  className: string | undefined;
  /** Whether it keeps to the lower left, as it does beside a dialog. */
  aside?: boolean;
  shownMs: number;
  face: ReactNode;
  /** What has happened, with its heading in a `strong`. */
  children: ReactNode;
  /** Two. */
  buttons: ReactNode;
  onClose: () => void;
}

/** News of a friend that calls for an answer soon. It goes by itself. */
export function PassingCard(props: Props) {
  const { className, aside, shownMs, face, children, buttons, onClose } = props;
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const timer = setTimeout(() => close(), shownMs);
    return () => clearTimeout(timer);
  }, [shownMs]);

  return (
    <div role="status" className={`${styles.card} ${className}`} data-aside={aside}>
      {face}
      <p className={styles.words}>{children}</p>
      <IconButton label="Dismiss" onClick={onClose}>
        <CloseIcon size={16} />
      </IconButton>
      <div className={styles.buttons}>{buttons}</div>
    </div>
  );
}
