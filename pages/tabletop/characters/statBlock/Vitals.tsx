/*
 * Shows armor class, hit points and speed, and lets the hit points be rolled anew. A new roll goes
 * one of two ways: onto the sheet of a campaign character, or up through `onReroll` for a monster
 * of the rules, which has no sheet to save to.
 */
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { useCfStore } from "../../basics/cf";
import { hitPointFormula } from "../../rules/hitPoints";
import { HP_STATE_NAMES, hpState } from "../../rules/numbers";
import { type Creature, giveHitPoints, rollHitPoints } from "./creature";
import styles from "./Vitals.module.css";

interface Props {
  creature: Creature;
  /** Hears what a monster of the rules has from now on. */
  onReroll: (points: number) => void;
}

export function Vitals({ creature, onReroll }: Props) {
  const { ac, acNote, speed, otherSpeeds } = creature.sheet;
  return (
    <ul aria-label="Armor class, hit points and speed" className={styles.vitals}>
      <li>
        <b>{ac}</b> <span>AC{acNote && ` · ${acNote}`}</span>
      </li>
      <HitPoints creature={creature} onReroll={onReroll} />
      <li>
        <b>{speed} ft</b> <span>speed{otherSpeeds && `, ${otherSpeeds}`}</span>
      </li>
    </ul>
  );
}

function HitPoints({ creature, onReroll }: Props) {
  const cf = useCfStore();
  const [busy, run] = useBusy();
  // The bar below is `current` as a share of `max`: 2 of 7 fills about 29%. More than `max` stays
  // at 100%, and a `max` of 0 gives an empty bar instead of a division by zero.
  const { current, max } = creature.sheet.hp;
  const state = hpState(current, max);
  // Where this gives nothing there are no dice to roll, and the button is left out.
  const formula = hitPointFormula(creature.sheet);

  // A character's points are saved even if the stat block has been closed during the roll, since
  // they belong to the sheet. A monster's are dropped then, as nothing is left to show or use
  // them.
  const reroll = () =>
    run(async (isWanted) => {
      const { name, character } = creature;
      // At least 1, or null when nothing was rolled, which leaves the old points standing.
      const points = await rollHitPoints(cf, creature);
      if (points === null) return;
      if (character) await giveHitPoints(cf, character, points);
      else if (isWanted()) {
        // After a 9 the creature shows 9 of 9, and `copyOf` saves 9 on each copy made from this
        // stat block.
        onReroll(points);
        cf.getState().say(`${name} will have ${points} hit points.`);
      }
    });

  return (
    <li>
      <b>{current}</b> <span>{`/ ${max} HP · ${HP_STATE_NAMES[state]}`}</span>
      {formula && (
        <Button
          look="quiet"
          small
          disabled={busy}
          aria-busy={busy}
          onClick={({ detail }) => detail < 2 && void reroll()}
        >
          Reroll HP ({formula})
        </Button>
      )}
      <span
        role="img"
        aria-label={`${current} of ${max} hit points, ${state}`}
        data-state={state}
        className={styles.bar}
      >
        <i style={{ width: `${max > 0 ? Math.min(100, (100 * current) / max) : 0}%` }} />
      </span>
    </li>
  );
}
