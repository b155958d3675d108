import { useStore } from "zustand";
import styles from "./floating.module.css";
import type { FloatingDay } from "./floatingDay";

export function DayPill({ day }: { day: FloatingDay }) {
  const label = useStore(day.state, (state) => state.label);
  const lit = useStore(day.state, (state) => state.lit);
  if (!label) return null;
  return (
    <div className={styles.day} data-lit={lit} aria-hidden="true">
      {label}
    </div>
  );
}
