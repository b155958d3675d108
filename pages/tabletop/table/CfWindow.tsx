import type { ComponentProps, ReactNode } from "react";
import { Dialog } from "../../foundation/dialogs/Dialog";
import styles from "./CfWindow.module.css";
import { TableNews } from "./TableNews";

interface Props extends Pick<ComponentProps<typeof Dialog>, "className" | "onLeave" | "width"> {
  /** What it is called. */
  label: string;
  onClose: () => void;
  children: ReactNode;
}

/** A window over the table. It takes the focus itself. */
export const CfWindow = ({ label, width = 1140, className = "", children, ...dialog }: Props) => (
  <Dialog
    data-autofocus
    aria-label={label}
    width={width}
    className={`${styles.window} ${className}`}
    {...dialog}
  >
    {children}
    <TableNews />
  </Dialog>
);
