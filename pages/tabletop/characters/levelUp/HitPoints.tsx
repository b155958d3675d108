import { averageHitDie } from "../../rules/hitPoints";
import type { HitDie } from "../../rules/sheet";
import { Section } from "../Section";
import styles from "./HitPoints.module.css";
import type { useHitPointRoll } from "./useHitPointRoll";

interface Props {
  hitDie: HitDie;
  conMod: number;
  /** The most, before and after. */
  now: number;
  then: number;
  points: ReturnType<typeof useHitPointRoll>;
}

/** By the average, or by a die that everybody sees. */
export function HitPoints({ hitDie, conMod, now, then, points }: Props) {
  const { rolled, rolling, takeAverage, roll } = points;
  const average = averageHitDie(hitDie);
  const gain = (points: number) => `+${Math.max(1, points + conMod)}`;

  return (
    <Section
      title="Hit points"
      aside={
        <span>
          {now} → <strong>{then}</strong>
        </span>
      }
    >
      <fieldset aria-label="Hit points" className={styles.ways}>
        <button
          type="button"
          className={styles.way}
          aria-pressed={rolled === null}
          onClick={takeAverage}
        >
          <strong>{gain(average)}</strong>
          <span>
            Take the average: {average} {conMod < 0 ? "−" : "+"} {Math.abs(conMod)} (Constitution)
          </span>
        </button>
        <button
          type="button"
          className={styles.way}
          aria-pressed={rolled !== null}
          aria-disabled={rolling}
          onClick={() => rolled === null && roll()}
        >
          <strong>{rolled === null ? `Roll 1d${hitDie}` : `Rolled ${rolled}`}</strong>
          <span>
            {rolled === null
              ? "Rolled on the server, everyone sees it"
              : `${gain(rolled)} hit points`}
          </span>
        </button>
      </fieldset>
    </Section>
  );
}
