import { type ReactNode, type Ref, useId } from "react";
import styles from "./PanelPart.module.css";

interface Props {
  ref?: Ref<HTMLElement>;
  title: string;
  /** Beside the title. */
  aside?: ReactNode;
  /** On a ground of its own. */
  card?: boolean;
  children: ReactNode;
}

/** A part of what stands beside the map, with its name. */
export function PanelPart({ ref, title, aside, card, children }: Props) {
  const id = useId();
  return (
    <section ref={ref} aria-labelledby={id} className={card ? styles.card : styles.part}>
      <header>
        <h2 id={id}>{title}</h2>
        {aside}
      </header>
      {children}
    </section>
  );
}
