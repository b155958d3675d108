import type { ComponentProps, CSSProperties, ReactNode } from "react";
import { hopping } from "../motion/hops";
import styles from "./Item.module.css";

interface Props extends Omit<ComponentProps<"button">, "className"> {
  /** Its name. */
  label: string;
  /** Shows above it. */
  tip: ReactNode;
  /** On its shoulder. */
  mark?: ReactNode;
  /** Where what it opens stands. */
  at: CSSProperties;
  /** The small chat that is shown belongs to it. */
  hasChat?: boolean;
  /** Something of it is open, be it as a pill. */
  isRunning?: boolean;
  /** The first of its kind. */
  isFirst?: boolean;
  /** As people are. */
  isRound?: boolean;
  /** It hops with the news of this conversation. */
  hopId?: string;
}

/** One thing in the dock. It grows under the pointer, and its neighbours make room. */
export function Item(props: Props) {
  const { label, tip, mark, at, hasChat, isRunning, isFirst, isRound, hopId, children, ...button } =
    props;
  const isOpen = button["aria-expanded"] === true;
  return (
    <li
      className={styles.item}
      style={at}
      data-first={isFirst}
      data-round={isRound}
      {...(hopId && hopping(hopId))}
    >
      <button
        type="button"
        className={styles.button}
        aria-current={isOpen || hasChat ? "true" : undefined}
        {...button}
      >
        {/* A label on the button itself would have to contain the initials. */}
        <span role="img" aria-label={label} className={styles.picture}>
          {children}
        </span>
        {mark && <span className={styles.mark}>{mark}</span>}
        {isRunning && <span className={styles.running} />}
      </button>
      <span aria-hidden="true" className={styles.tip}>
        {tip}
      </span>
    </li>
  );
}
