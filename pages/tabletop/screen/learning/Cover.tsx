import type { ReactNode } from "react";
import { OverPage } from "../../../foundation/layers/OverPage";
import type { LayerOptions } from "../../../foundation/layers/stack";
import { useLayer } from "../../../foundation/layers/useLayer";
import styles from "./Cover.module.css";

interface Props extends Pick<LayerOptions, "onClose" | "onKey"> {
  label: string;
  className?: string;
  children: ReactNode;
}

/** A dialog as large as the window. Only Escape closes it, and what leads away from the table. */
export function Cover({ label, className = "", children, ...keys }: Props) {
  const ref = useLayer({ ...keys, modal: true, staysOnPress: true, holdsFocus: true });
  return (
    <OverPage>
      <div className={`dialog-backdrop ${styles.backdrop}`}>
        <div
          ref={ref}
          role="dialog"
          aria-modal="true"
          aria-label={label}
          tabIndex={-1}
          className={`${styles.cover} ${className}`}
        >
          {children}
        </div>
      </div>
    </OverPage>
  );
}
