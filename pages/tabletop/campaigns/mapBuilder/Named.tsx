import { type ReactNode, useId } from "react";
import styles from "./Named.module.css";

interface Props {
  name: string;
  /** Gives the control the id that ties it to its name. */
  children: (id: string) => ReactNode;
}

/** A control under its name, in as little room as both need. */
export function Named({ name, children }: Props) {
  const id = useId();
  return (
    <div className={styles.named}>
      <label htmlFor={id}>{name}</label>
      {children(id)}
    </div>
  );
}
