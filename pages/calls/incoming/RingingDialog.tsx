import type { ComponentProps } from "react";
import { UnaskedDialog } from "../../foundation/dialogs/UnaskedDialog";
import styles from "./RingingDialog.module.css";

type Props = Pick<ComponentProps<typeof UnaskedDialog>, "aria-label" | "children" | "onClose">;

/** It lies over whatever is open, or opens later. */
export const RingingDialog = (props: Props) => (
  <UnaskedDialog onTop className={styles.box} {...props} />
);
