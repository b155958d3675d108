import { formatWith } from "../../foundation/time/formatWith";
import { useTimeZone } from "../../foundation/time/minuteClock";
import styles from "./DateSheet.module.css";

const dayOfMonth = formatWith({ day: "numeric" });

interface Props {
  /** A time on that day; none for a day that is still to be chosen. */
  date?: string;
  /** In pixels. */
  size: number;
}

/** From a calendar, with its day. What stands beside it says when. */
export function DateSheet({ date, size }: Props) {
  useTimeZone();
  return (
    <svg viewBox="0 0 20 20" width={size} height={size} className={styles.sheet} aria-hidden="true">
      <rect width="20" height="20" rx="4.5" />
      <path d="M0 6V4.5A4.5 4.5 0 0 1 4.5 0h11A4.5 4.5 0 0 1 20 4.5V6Z" />
      {date && (
        <text x="10" y="16.5">
          {/* Some languages add a word or a dot to the number. */}
          {dayOfMonth(date).replace(/\P{Nd}/gu, "")}
        </text>
      )}
    </svg>
  );
}
