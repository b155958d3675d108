import type { ReactNode } from "react";
import { Tag } from "../../../foundation/controls/Badge";
import { Section } from "../Section";
import styles from "./ChoiceCard.module.css";

interface Props {
  title: string;
  isDone: boolean;
  children: ReactNode;
}

/** Something without which there is no next level. */
export const ChoiceCard = ({ title, isDone, children }: Props) => (
  <div className={styles.card} data-todo={!isDone}>
    <Section title={title} aside={isDone ? <Tag tone="success">Done</Tag> : <Tag>Choose</Tag>}>
      {children}
    </Section>
  </div>
);
