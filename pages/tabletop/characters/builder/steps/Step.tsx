import type { ReactNode } from "react";
import { StepIntro } from "../parts/StepIntro";
import look from "../parts/step.module.css";
import styles from "./Step.module.css";

/** Marks what the campaign has made up. */
export const HOMEMADE = "Your game master's";

interface Props {
  title: string;
  /** What this choice is about. */
  lead: string;
  /** A choice for the whole step. */
  aside?: ReactNode;
  cards: ReactNode;
  /** What the picked card asks further. */
  children?: ReactNode;
}

/** A step in which one card is picked out of many. */
export const Step = ({ title, lead, aside, cards, children }: Props) => (
  <div className={look.step}>
    <StepIntro title={title} aside={aside}>
      {lead}
    </StepIntro>
    <div className={styles.cards}>{cards}</div>
    {children}
  </div>
);
