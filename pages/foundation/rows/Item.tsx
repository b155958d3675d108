import type { ReactNode } from "react";
import styles from "./Item.module.css";

interface Props {
  /** Its picture. */
  badge?: ReactNode;
  name: ReactNode;
  /** Beside the name. */
  tags?: ReactNode;
  /** Quiet lines under the name, a `p` each. */
  children?: ReactNode;
  /** The buttons for what can be done with it. */
  actions?: ReactNode;
}

/** Something that belongs to the account, such as another account, an app or a device. */
export const Item = ({ badge, name, tags, children, actions }: Props) => (
  <div className={styles.item}>
    {badge}
    <div className={styles.words}>
      <header className={styles.title}>
        <h3>{name}</h3>
        {tags}
      </header>
      {children}
    </div>
    {actions && <div className={styles.actions}>{actions}</div>}
  </div>
);
