import type { ReactNode } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { InWords } from "./InWords";
import styles from "./RollButton.module.css";

interface Props {
  /** What it rolls, in words. */
  label: string;
  onPress: () => unknown;
  children: ReactNode;
}

/** As often as somebody likes. */
export const RollButton = ({ label, onPress, children }: Props) => (
  <button type="button" title={label} className={styles.roll} onClick={() => void onPress()}>
    <InWords name={label}>
      <span>{children}</span>
    </InWords>
  </button>
);

interface ToHitProps extends Props {
  onPress: () => Promise<unknown>;
  /** There is a token that strikes. Without one it is a plain roll. */
  strikes: boolean;
}

/** It rests while its attack is out, and the second half of a double click strikes nobody. */
export function ToHitButton({ label, strikes, onPress, children }: ToHitProps) {
  const [busy, run] = useBusy();
  return (
    <button
      type="button"
      title={label}
      aria-disabled={busy}
      className={`${styles.roll} ${styles.toHit}`}
      onClick={({ detail }) => (detail < 2 || !strikes) && void run(onPress)}
    >
      <InWords name={label}>
        <span>{children}</span>
      </InWords>
    </button>
  );
}
