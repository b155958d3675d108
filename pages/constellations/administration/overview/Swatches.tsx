/*
 * Draws a labelled group of colour buttons, each of which saves its own `changes` through
 * `useSetting` as soon as it is pressed. Which one looks chosen is up to the parent.
 */
import type { CSSProperties, ReactNode } from "react";
import { useFocusBack } from "../../../foundation/useFocusBack";
import type { ConstellationChanges } from "../basics/adminApi";
import styles from "./Swatches.module.css";
import { useSetting } from "./useSetting";

interface Props {
  label: string;
  /** A `Swatch` each, and what stands behind them. */
  children: ReactNode;
}

/** Colours to choose from. */
export const Swatches = ({ label, children }: Props) => (
  <fieldset aria-label={label} className={styles.swatches}>
    {children}
  </fieldset>
);

interface SwatchProps {
  name: string;
  color: string;
  /** A light in it. */
  glow?: string;
  /**
   * Passed in rather than remembered, so a press alone doesn't mark the swatch; it shows once the
   * parent renders it as chosen.
   */
  isChosen: boolean;
  /** What choosing it changes. */
  changes: ConstellationChanges;
}

/**
 * Without a `glow`, `--light` falls back to the colour itself and the inner element is left out.
 */
export function Swatch({ name, color, glow, isChosen, changes }: SwatchProps) {
  const { disabled, busy, set } = useSetting();
  // Disabling a button that has the focus can cost it the focus, so the ref sits on the button
  // itself.
  const ref = useFocusBack(busy);
  return (
    <button
      ref={ref}
      type="button"
      className={styles.swatch}
      style={{ "--color": color, "--light": glow ?? color } as CSSProperties}
      aria-label={name}
      aria-pressed={isChosen}
      aria-busy={busy}
      title={name}
      disabled={disabled}
      onClick={() => set(changes)}
    >
      {glow && <i />}
    </button>
  );
}
