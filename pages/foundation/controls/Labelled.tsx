import { type ReactNode, useId } from "react";
import styles from "./Labelled.module.css";

interface Props {
  label: ReactNode;
  /** Gives the control the id that ties it to its label. */
  children: (id: string) => ReactNode;
}

/** A control under its label, as forms have it. */
export function Labelled({ label, children }: Props) {
  const id = useId();
  return (
    <div className={styles.labelled}>
      <label htmlFor={id}>{label}</label>
      {children(id)}
    </div>
  );
}
