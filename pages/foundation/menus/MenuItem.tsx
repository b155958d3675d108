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
  /** Of several that exclude one another: whether this one holds. Its icon or hint shows it. */
  checked?: boolean;
  /** The same of one that holds or not whatever the others do. */
  ticked?: boolean;
  /** The menu's own. Left out by an item that keeps the menu open. */
  onClose?: () => void;
  onClick: () => void;
  children: ReactNode;
}

export function MenuItem(props: Props) {
  const { icon, hint, danger, disabled, opensMenu, onClose, onClick, children } = props;
  const { checked, ticked } = props;
  const announced = {
    role:
      (checked !== undefined && "menuitemradio") ||
      (ticked !== undefined && "menuitemcheckbox") ||
      "menuitem",
    "aria-checked": checked ?? ticked,
  };
  return (
    <button
      type="button"
      {...announced}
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
