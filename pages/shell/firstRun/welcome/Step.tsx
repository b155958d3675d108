import { type ReactNode, useLayoutEffect, useRef } from "react";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./Step.module.css";

/** Where a step lies in the dialog, which its heading names. */
export interface StepPlace {
  titleId: string;
  shown: boolean;
}

interface Props extends StepPlace {
  title: string;
  lead?: string;
  children: ReactNode;
}

export function Step({ titleId, shown, title, lead, children }: Props) {
  const heading = useRef<HTMLHeadingElement>(null);
  useLayoutEffect(() => {
    if (shown) heading.current?.focus({ preventScroll: true });
  }, [shown]);

  return (
    <section hidden={!shown} className={styles.step}>
      <header>
        <h2 ref={heading} id={titleId} tabIndex={-1}>
          <EmojiText text={title} />
        </h2>
        {lead && <p>{lead}</p>}
      </header>
      {children}
    </section>
  );
}
