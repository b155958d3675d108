import type { ReactNode } from "react";
import { Around } from "../../foundation/layers/around";
import { isFocusFree } from "../../foundation/layers/focus";
import type { LayerOptions } from "../../foundation/layers/stack";
import { useLayer } from "../../foundation/layers/useLayer";
import styles from "./InPlaceOfTable.module.css";
import { TableNews } from "./TableNews";

interface Props extends Partial<Pick<LayerOptions, "onKey">> {
  label: string;
  role?: "dialog" | "region";
  className?: string;
  onEscape?: () => void;
  children: ReactNode;
}

const stay = () => {};

/** Stands where the table stood. That goes on behind it, but for its keys. */
export function InPlaceOfTable(props: Props) {
  const { label, role = "region", className = "", onEscape = stay, onKey, children } = props;
  const ref = useLayer({
    beside: true,
    // Asked once the table rests, whose button may still have it. Somebody may be writing in a chat beside it.
    get takesFocus() {
      return isFocusFree();
    },
    onClose: onEscape,
    onKey,
  });
  const announced = { role, "aria-label": label };
  return (
    <div ref={ref} {...announced} tabIndex={-1} className={`${styles.place} ${className}`}>
      <Around value={ref}>{children}</Around>
      <TableNews />
    </div>
  );
}
