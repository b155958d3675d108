import { Fragment } from "react";
import { KeyCap } from "../../foundation/controls/KeyCap";
import styles from "./Keys.module.css";

/** A key combination, such as "Ctrl+Shift+G", as one cap for each key. */
export const Keys = ({ keys }: { keys: string }) => (
  <span className={styles.keys}>
    {keys.split("+").map((key, index) => (
      <Fragment key={key}>
        {index > 0 && "+"}
        <KeyCap>{key === "`" ? <span className={styles.tick}>{key}</span> : key}</KeyCap>
      </Fragment>
    ))}
  </span>
);
