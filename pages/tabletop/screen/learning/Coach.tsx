import { type MouseEvent, type ReactNode, useRef } from "react";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { StepDots } from "../../../foundation/controls/StepDots";
import { useAfterChange } from "../../../foundation/useAfterChange";
import styles from "./Coach.module.css";

interface Props {
  /** What the steps belong to. */
  of?: string;
  step: number;
  steps: number;
  title: string;
  text: string;
  /** What there is to do at this step. */
  children?: ReactNode;
  next: string;
  /** There is something to try before. */
  canWait?: boolean;
  onNext: () => void;
  onBack: () => void;
  onSkip: () => void;
}

/** A double click is for one step too. */
const once =
  (act: () => void) =>
  ({ detail }: MouseEvent) =>
    detail < 2 && act();

/** One step of what teaches the table. */
export function Coach({ step, steps, title, text, children, ...rest }: Props) {
  const { of, next, canWait, onNext, onBack, onSkip } = rest;
  const onward = useRef<HTMLButtonElement>(null);
  // "Back" rests on the first step, and what rests loses the focus.
  useAfterChange(step, (isFirst) => {
    if (!isFirst && document.activeElement?.matches("body, :disabled")) onward.current?.focus();
  });
  return (
    <section className={styles.coach}>
      <header className={styles.head}>
        <p>{[of, `Step ${step} of ${steps}`].filter(Boolean).join(" · ")}</p>
        <span aria-hidden>
          <StepDots step={step} steps={steps} />
        </span>
      </header>
      <div aria-live="polite" className={styles.words}>
        <h2>{title}</h2>
        <p>{text}</p>
      </div>
      {children}
      <footer className={styles.ways}>
        <LinkButton onClick={onSkip}>Skip the tour</LinkButton>
        <Button small look="quiet" disabled={step === 1} onClick={once(onBack)}>
          Back
        </Button>
        <Button
          ref={onward}
          small
          look={canWait ? "quiet" : "glow"}
          data-autofocus
          onClick={once(onNext)}
        >
          {next}
        </Button>
      </footer>
    </section>
  );
}
