import { useBusy } from "../../../foundation/answers/useBusy";
import { rollDice } from "../../basics/actions/rolling";
import { useCfStore } from "../../basics/cf";
import { averageHitDie } from "../../rules/hitPoints";
import type { HitDie } from "../../rules/sheet";
import { Section } from "../Section";
import styles from "./HitPoints.module.css";

interface Props {
  characterId: string;
  /** Of the roll. */
  label: string;
  hitDie: HitDie;
  conMod: number;
  /** The most, before and after. */
  now: number;
  then: number;
  /** Null for the average. */
  rolled: number | null;
  setRolled: (rolled: number | null) => void;
}

/** By the average, or by a die that everybody sees. */
export function HitPoints(props: Props) {
  const { characterId, label, hitDie, conMod, now, then, rolled, setRolled } = props;
  const cf = useCfStore();
  const [rolling, run] = useBusy();
  const average = averageHitDie(hitDie);
  const gain = (points: number) => `+${Math.max(1, points + conMod)}`;

  const roll = () =>
    run(async () => {
      const made = await rollDice(cf, `1d${hitDie}`, { label, characterId, share: "all" });
      if (made) setRolled(made.result.total);
    });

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
          onClick={() => setRolled(null)}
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
          onClick={() => rolled === null && void roll()}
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
