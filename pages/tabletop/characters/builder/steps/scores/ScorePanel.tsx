/*
 * Shows one ability with the control for its base score and, beside it, the final score and
 * modifier. Under point buy the control is a stepper on build.points; otherwise it is a select
 * that ties the ability to a place in the pool. Both only write to the build, and the numbers
 * beside them come back through the worked result.
 */
import { Select } from "../../../../../foundation/controls/Select";
import { signed } from "../../../../basics/signed";
import { abilityMod } from "../../../../rules/numbers";
import { ABILITY_NAMES, type Ability } from "../../../../rules/vocabulary";
import type { WorkedStepProps } from "../../workOut";
import { placed, withPoint } from "./changes";
import styles from "./ScorePanel.module.css";

/**
 * Adds the ability to the step's props; the panel hands all of them on to its control.
 */
interface Props extends WorkedStepProps {
  ability: Ability;
}

/** One ability: where its score comes from, and what that ends as. */
export function ScorePanel(props: Props) {
  const { ability, build, worked } = props;
  const { base, scores, cls } = worked;
  // False while no class is picked, so no panel is marked then.
  const isMain = cls?.primary.includes(ability) ?? false;
  // What was added on top of the base: a base of 15 and a score of 17 show "+2 from bonuses". With
  // no difference the line is left out.
  const raised = scores[ability] - base[ability];
  return (
    <li className={styles.panel} data-main={isMain}>
      <h3>{ABILITY_NAMES[ability]}</h3>
      {isMain && <em>{cls?.name}’s main</em>}
      <div className={styles.score}>
        {build.method === "points" ? <Stepper {...props} /> : <PoolSelect {...props} />}
        <span>
          <strong>{scores[ability]}</strong> {signed(abilityMod(scores[ability]))}
        </span>
      </div>
      {raised > 0 && <small>+{raised} from bonuses</small>}
    </li>
  );
}

/**
 * The buttons are marked with aria-disabled and not disabled, so they keep focus at either end of
 * the range. They can therefore still be pressed, and the change itself has to cope with a step
 * that isn't possible.
 */
function Stepper({ ability, build: { points }, set }: Props) {
  // When withPoint gives nothing the points stay as they are.
  const change = (by: 1 | -1) =>
    set(({ points }) => ({ points: withPoint(points, ability, by) ?? points }));
  const name = ABILITY_NAMES[ability];
  return (
    <div className={styles.stepper}>
      <button
        type="button"
        aria-label={`Lower ${name}`}
        aria-disabled={!withPoint(points, ability, -1)}
        onClick={() => change(-1)}
      >
        −
      </button>
      <span>{points[ability]}</span>
      <button
        type="button"
        aria-label={`Raise ${name}`}
        aria-disabled={!withPoint(points, ability, 1)}
        onClick={() => change(1)}
      >
        +
      </button>
    </div>
  );
}

/**
 * Stands for no place in the select. Real places start at 0, so 0 could not be used for it.
 */
const NONE = -1;

function PoolSelect({ ability, build: { assign }, set, worked: { pool } }: Props) {
  // The ability's place in the pool. It may point at nothing, as when the pool is still empty; the
  // select then falls back to "Pick", because pool[own] is undefined, just as it is for -1.
  const own = assign[ability] ?? NONE;
  // Places held by other abilities, which are disabled in the list. The ability's own place is
  // left out, so its current value stays selectable. If this one holds 0 and another holds 2, only
  // 2 is disabled. Choosing "Pick" passes null to placed.
  const taken = Object.values(assign).filter((place) => place !== own);
  return (
    <Select
      aria-label={`${ABILITY_NAMES[ability]} score`}
      value={pool[own] === undefined ? NONE : own}
      options={[
        { value: NONE, label: "Pick" },
        ...pool.map((value, place) => ({
          value: place,
          label: String(value),
          disabled: taken.includes(place),
        })),
      ]}
      onChange={(place) =>
        set(({ assign }) => ({ assign: placed(assign, ability, place === NONE ? null : place) }))
      }
    />
  );
}
