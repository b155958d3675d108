import { type ReactNode, useId } from "react";
import look from "../../foundation/look/nameAndLine.module.css";
import styles from "./Offer.module.css";

interface Props {
  name: string;
  line: string;
  isTaken: boolean;
  /** Its button, which is handed the id of the name. */
  children: (nameId: string) => ReactNode;
}

/** One of a list that somebody picks from. The focus stays with it when its button goes or rests. */
export function Offer({ name, line, isTaken, children }: Props) {
  const id = useId();
  return (
    <li tabIndex={-1} className={styles.offer} data-taken={isTaken}>
      <div className={look.words}>
        <strong id={id} title={name} className={look.name}>
          {name}
        </strong>
        <span className={look.line}>{line}</span>
      </div>
      {children(id)}
    </li>
  );
}

interface ListProps {
  label: string;
  /** Null until it is known. */
  count: number | null;
  /** Of which there is little to say. */
  small?: boolean;
  children: ReactNode;
}

export const Offers = ({ label, count, small, children }: ListProps) => (
  <>
    {count === 0 && <p className={styles.none}>There's nothing of that name.</p>}
    {count !== 0 && (
      <ul aria-label={label} className={styles.offers} data-small={small}>
        {children}
      </ul>
    )}
  </>
);
