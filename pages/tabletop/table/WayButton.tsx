import type { ReactNode } from "react";
import { useFocusBack } from "../../foundation/useFocusBack";
import styles from "./WayButton.module.css";

interface Props {
  icon: ReactNode;
  title: string;
  text: string;
  /** The one for most people. */
  isMain?: boolean;
  busy?: boolean;
  onPress: () => void;
}

/** One of a few ways to go on, with what there is to know of it. */
export function WayButton({ icon, title, text, isMain, busy = false, onPress }: Props) {
  const ref = useFocusBack(busy);
  return (
    <button
      ref={ref}
      type="button"
      disabled={busy}
      aria-busy={busy}
      data-main={isMain}
      className={styles.way}
      onClick={onPress}
    >
      <span className={styles.icon}>{icon}</span>
      <strong>{title}</strong>
      <span>{text}</span>
    </button>
  );
}
