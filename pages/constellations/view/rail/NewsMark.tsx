import { Badge } from "../../../foundation/controls/Badge";
import styles from "./NewsMark.module.css";

interface Props {
  /** What calls on me. */
  count: number;
  /** In place of the count. */
  text?: string;
  /** There is more, of which nobody wants the number. */
  isNew: boolean;
}

/** On a tile, whose name tells the same. */
export const NewsMark = ({ count, text, isNew }: Props) => (
  <span aria-hidden="true" className={styles.news}>
    <Badge count={count}>{text}</Badge>
    {count === 0 && isNew && <span className={styles.dot} />}
  </span>
);
