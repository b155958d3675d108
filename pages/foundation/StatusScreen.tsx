import { type ReactNode, useEffect, useId, useRef } from "react";
import { Firefly } from "./brand/Firefly";
import { Meadow } from "./brand/Garden";
import styles from "./StatusScreen.module.css";

interface Props {
  announceAs?: "alert" | "alertdialog";
  heading: string;
  message: string;
  detail?: ReactNode;
  action: ReactNode;
  footnote?: ReactNode;
}

/** Fills the window with one card: why Nimbro can't go on, and the one thing to do about it. */
export function StatusScreen(props: Props) {
  const { announceAs = "alertdialog", heading, message, detail, action, footnote } = props;
  const id = useId();
  const screen = useRef<HTMLDivElement>(null);
  // Read out only when it has the focus. Not its button: somebody who was typing would press that.
  useEffect(() => screen.current?.focus(), []);

  const announced = {
    role: announceAs,
    "aria-labelledby": `${id}-heading`,
    "aria-describedby": `${id}-message`,
  };
  return (
    <div ref={screen} className={styles.screen} tabIndex={-1} {...announced}>
      <div className="drag-strip" />
      <Meadow />
      <div className={styles.card}>
        <Firefly width={128} glowing />
        <h1 id={`${id}-heading`}>{heading}</h1>
        <p id={`${id}-message`}>{message}</p>
        {detail && <p className={styles.detail}>{detail}</p>}
        <div className={styles.action}>{action}</div>
        {footnote && <p className={styles.footnote}>{footnote}</p>}
      </div>
    </div>
  );
}
