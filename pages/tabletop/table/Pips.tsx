import styles from "./Pips.module.css";

const SAVES = [1, 2, 3];

interface Props {
  /** How many there are. */
  n: number;
  tone: "good" | "bad";
  /** What they are, such as "successes". */
  label: string;
}

/** Death saves, three of which decide. */
export const Pips = ({ n, tone, label }: Props) => (
  <span role="img" aria-label={`${n} of 3 ${label}`} className={styles.pips} data-tone={tone}>
    {SAVES.map((pip) => (
      <i key={pip} data-lit={pip <= n} />
    ))}
  </span>
);
