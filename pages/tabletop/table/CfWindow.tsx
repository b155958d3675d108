import { type ComponentProps, type ReactNode, useEffect } from "react";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { useCfStore } from "../basics/cf";
import { Awaited } from "./Awaited";
import styles from "./CfWindow.module.css";
import { RollCardOverlay } from "./dice/RollCardOverlay";
import { StatusLine } from "./StatusLine";

interface Props extends Pick<ComponentProps<typeof Dialog>, "className" | "onLeave" | "width"> {
  /** What it is called. */
  label: string;
  onClose: () => void;
  children: ReactNode;
}

/** A window over the table. It takes the focus itself, and has of the table what nobody should miss. */
export function CfWindow({ label, width = 1140, className = "", children, ...dialog }: Props) {
  const cf = useCfStore();
  useEffect(() => {
    const count = (change: number) => cf.setState(({ windows }) => ({ windows: windows + change }));
    count(1);
    return () => count(-1);
  }, [cf]);
  return (
    <Dialog
      data-autofocus
      aria-label={label}
      width={width}
      className={`${styles.window} ${className}`}
      {...dialog}
    >
      {children}
      <div className={styles.news}>
        <Awaited />
        <div className={styles.roll}>
          <RollCardOverlay />
        </div>
      </div>
      <div className={styles.status}>
        <StatusLine />
      </div>
    </Dialog>
  );
}
