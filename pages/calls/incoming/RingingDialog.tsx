/*
 * Draws the dialog on top and marks the root element with `data-ringing` for as long as it is
 * mounted. A layout effect sets the mark before the browser paints.
 */
import { type ComponentProps, useLayoutEffect } from "react";
import { UnaskedDialog } from "../../foundation/dialogs/UnaskedDialog";
import styles from "./RingingDialog.module.css";

type Props = Pick<ComponentProps<typeof UnaskedDialog>, "aria-label" | "children" | "onClose">;

/** It lies over whatever is open, or opens later. */
export function RingingDialog(props: Props) {
  useLayoutEffect(() => {
    const marks = document.documentElement.dataset;
    marks.ringing = "true";
    return () => {
      delete marks.ringing;
    };
  }, []);
  return <UnaskedDialog onTop className={styles.box} {...props} />;
}
