import type { ReactNode } from "react";
import styles from "./Menu.module.css";

interface Props {
  icon?: ReactNode;
  /** A quiet word at its far end. */
  hint?: ReactNode;
  danger?: boolean;
  disabled?: boolean;
  /** It leads to a further menu. */
  opensMenu?: boolean;
  /** The menu's own. Left out by an item that keeps the menu open. */
  onClose?: () => void;
  onClick: () => void;
  children: ReactNode;
}

export function MenuItem(props: Props) {
  const { icon, hint, danger, disabled, opensMenu, onClose, onClick, children } = props;
  return (
    <button
      type="button"
      role="menuitem"
      aria-haspopup={opensMenu ? "menu" : undefined}
      className={`${styles.item} ${danger ? styles.danger : ""}`}
      disabled={disabled}
      // Pointer and keys share one highlight.
      onPointerMove={({ currentTarget }) => currentTarget.focus({ preventScroll: true })}
      onClick={() => {
        onClose?.();
        onClick();
      }}
    >
      {icon}
      <span>{children}</span>
      {hint && <small className={styles.hint}> {hint}</small>}
    </button>
  );
}
