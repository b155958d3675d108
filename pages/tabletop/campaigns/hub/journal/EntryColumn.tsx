import { type ReactNode, useRef } from "react";
import { IconFrame } from "../../../../foundation/icons/IconFrame";
import { reveal } from "../../../../foundation/reveal";
import { useAfterChange } from "../../../../foundation/useAfterChange";
import styles from "./EntryColumn.module.css";
import { OUTLINES } from "./outlines";

interface Props {
  /** Another one begins at its top, however far down the last one was read. */
  sheet: string | undefined;
  /** Nothing while none is open. */
  children: ReactNode;
}

/** Beside the list. */
export function EntryColumn({ sheet, children }: Props) {
  const top = useRef<HTMLElement>(null);
  useAfterChange(sheet, (isFirst) => !isFirst && reveal(top.current));
  return (
    <div tabIndex={-1} className={styles.column}>
      <i ref={top} className={styles.top} />
      {children || (
        <div className={styles.blank}>
          <IconFrame size={40} strokeWidth={1.2}>
            {OUTLINES.lore}
          </IconFrame>
        </div>
      )}
    </div>
  );
}
