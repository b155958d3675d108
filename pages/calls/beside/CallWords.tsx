import type { ReactNode } from "react";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CallStatus } from "./CallStatus";
import styles from "./CallWords.module.css";

interface Props {
  /** Of the call's chat. */
  title: string;
  /** In place of how far my own call has got. */
  children?: ReactNode;
}

export const LiveDot = () => <span className={styles.dot} />;

/** Which call it is, and how far it has got. */
export function CallWords({ title, children = <CallStatus /> }: Props) {
  return (
    <span className={styles.call}>
      <LiveDot />
      <span className={styles.words}>
        <strong>
          <EmojiText text={title} />
        </strong>{" "}
        <small>{children}</small>
      </span>
    </span>
  );
}
