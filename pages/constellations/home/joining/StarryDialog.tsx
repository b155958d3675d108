import type { ComponentProps, ReactNode } from "react";
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { Dialog } from "../../../foundation/dialogs/Dialog";
import styles from "./StarryDialog.module.css";

interface Props extends Omit<ComponentProps<typeof Dialog>, "className"> {
  /** Stands in the sky, beside the way out. */
  head?: ReactNode;
}

/** A dialog below a strip of the night. Its content is one form, or what looks like one. */
export const StarryDialog = ({ head, children, ...dialog }: Props) => (
  <Dialog className={styles.dialog} {...dialog}>
    <header className={`sky ${styles.strip}`}>
      <DialogStars />
      {head}
      <CloseButton onClick={dialog.onClose} />
    </header>
    {children}
  </Dialog>
);

const DialogStars = () => (
  <svg className={styles.stars} aria-hidden="true">
    <circle cx="40" cy="20" r="1.5" fill="#ffb347" />
    <circle cx="180" cy="34" r="1" fill="#f5ede6" />
    <circle cx="330" cy="16" r="6" fill="#ffb347" opacity="0.2" />
    <circle cx="330" cy="16" r="2" fill="#ffb347" />
    <circle cx="470" cy="40" r="1" fill="#f9b26b" />
  </svg>
);
