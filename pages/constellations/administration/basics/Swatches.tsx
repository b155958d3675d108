/*
 * Draws a labelled group of colour buttons, each of which acts as a toggle. Neither part keeps a
 * choice of its own: whoever renders them says which colour is chosen or busy and reacts to
 * `onChoose`.
 */
import type { CSSProperties, ReactNode } from "react";
import { useFocusBack } from "../../../foundation/useFocusBack";
import styles from "./Swatches.module.css";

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

export interface SwatchLook {
  name: string;
  color: string;
  /** A light in it. */
  glow?: string;
  isChosen: boolean;
}

interface SwatchProps extends SwatchLook {
  disabled: boolean;
  busy: boolean;
  onChoose: () => void;
}

/**
 * The colours reach the stylesheet as custom properties, which `CSSProperties` doesn't know, hence
 * the cast. Without a `glow` the light takes the colour itself.
 */
export function Swatch({ name, color, glow, isChosen, disabled, busy, onChoose }: SwatchProps) {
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
      onClick={onChoose}
    >
      {glow && <i />}
    </button>
  );
}
