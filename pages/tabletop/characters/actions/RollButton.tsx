import type { ReactNode } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { NamedButton } from "./NamedButton";
import styles from "./RollButton.module.css";

interface Props {
  /** What it rolls, in words. */
  label: string;
  onPress: () => unknown;
  children: ReactNode;
}

/** As often as somebody likes. */
export const RollButton = ({ onPress, ...button }: Props) => (
  <NamedButton className={styles.roll} onClick={() => void onPress()} {...button} />
);

interface ToHitProps extends Props {
  onPress: () => Promise<unknown>;
  /** There is a token that strikes. Without one it is a plain roll. */
  strikes: boolean;
}

/** It rests while its attack is out, and the second half of a double click strikes nobody. */
export function ToHitButton({ strikes, onPress, ...button }: ToHitProps) {
  const [busy, run] = useBusy();
  return (
    <NamedButton
      className={`${styles.roll} ${styles.toHit}`}
      aria-disabled={busy}
      onClick={({ detail }) => (detail < 2 || !strikes) && void run(onPress)}
      {...button}
    />
  );
}
