import { type ReactNode, useId } from "react";
import styles from "./Labelled.module.css";

interface Props {
  label: ReactNode;
  /** For where there is less room than in a dialog. */
  small?: boolean;
  /** Gives the control the id that ties it to its label. */
  children: (id: string) => ReactNode;
}

/** A control under its label, as forms have it. */
export function Labelled({ label, small, children }: Props) {
  const id = useId();
  return (
    <div className={small ? styles.small : styles.labelled}>
      <label htmlFor={id}>{label}</label>
      {children(id)}
    </div>
  );
}
