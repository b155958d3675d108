import type { ComponentProps, ReactNode } from "react";
import { OverPage } from "../layers/OverPage";
import { useLayer } from "../layers/useLayer";
import styles from "./Dialog.module.css";

interface Props extends Omit<ComponentProps<"div">, "ref" | "role" | "style"> {
  /** Asked for by Escape and by a press on the backdrop. */
  onClose: () => void;
  /** For a way that leads past it, where closing asks first. The way goes on once it has closed. */
  onLeave?: (goOn: () => void) => void;
  /** Only Escape closes it then: for what nobody should lose by a slip. */
  staysOnPress?: boolean;
  /** It comes unasked, and stays over whatever opens later. */
  onTop?: boolean;
  /** An "alertdialog" asks before something is done, and stands above every menu. */
  role?: "dialog" | "alertdialog";
  /** The widest it gets, in pixels. */
  width?: number;
}

/**
 * A box on a dimmed window; name it with `aria-labelledby` or `aria-label`. The focus goes to the
 * control marked `data-autofocus`, else to the first, or to the box if that has the mark. It stays inside,
 * and is given back at the end.
 */
export function Dialog(props: Props) {
  const { onClose, onLeave, staysOnPress, onTop, ...others } = props;
  const { role = "dialog", width = 420, className = "", ...rest } = others;
  const ref = useLayer({ onClose, onLeave, staysOnPress, onTop, modal: true, holdsFocus: true });
  const announced = { role, "aria-modal": true };
  const kind = role === "alertdialog" ? "question" : "";
  return (
    <OverPage>
      <div className={`dialog-backdrop ${kind} ${styles.backdrop}`}>
        <div
          ref={ref}
          tabIndex={-1}
          className={`dialog ${styles.box} ${className}`}
          style={{ maxWidth: width }}
          {...announced}
          {...rest}
        />
      </div>
    </OverPage>
  );
}

export function DialogTitle({ id, children }: { id: string; children: ReactNode }) {
  return (
    <h2 id={id} className={styles.title}>
      {children}
    </h2>
  );
}

/** The buttons at a dialog's end, the one that goes on last. */
export function DialogActions({ children }: { children: ReactNode }) {
  return <div className={styles.actions}>{children}</div>;
}
