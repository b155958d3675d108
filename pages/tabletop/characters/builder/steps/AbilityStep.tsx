/*
 * Lets the player choose how the six scores come about, then lays out one panel per ability and
 * whatever else raises scores. The method in the build decides what stands above the panels:
 * rolling adds the dice box, point buy shows the points left, and the other two methods show the
 * pool of values to place. All the parts get the same props, so they read one worked result and
 * write back through the same set.
 */
import { Fragment } from "react";
import { Segmented } from "../../../../foundation/controls/Segmented";
import type { SrdClass } from "../../../rules/reference";
import { ABILITIES, ABILITY_NAMES } from "../../../rules/vocabulary";
import type { ScoreMethod } from "../buildState";
import { Step } from "../parts/Step";
import type { WorkedStepProps } from "../workOut";
import styles from "./AbilityStep.module.css";
import { FreeBonuses } from "./scores/FreeBonuses";
import { Improvements } from "./scores/Improvements";
import { PointsLeft } from "./scores/PointsLeft";
import { Pool } from "./scores/Pool";
import { RollBox } from "./scores/RollBox";
import { ScorePanel } from "./scores/ScorePanel";

const METHODS: { value: ScoreMethod; label: string }[] = [
  { value: "array", label: "Standard array" },
  { value: "points", label: "Point buy" },
  { value: "roll", label: "Roll 4d6" },
];

/**
 * Names the class's primary abilities in a sentence. The joining word goes before every name but
 * the first, so a single ability gets none; a fighter with two reads "A or B", another class "A
 * and B".
 */
const Wanted = ({ cls: { id, name, primary } }: { cls: SrdClass }) => (
  <>
    {` ${name}s want `}
    {primary.map((ability, at) => (
      <Fragment key={ability}>
        {at > 0 && (id === "fighter" ? " or " : " and ")}
        <strong>{ABILITY_NAMES[ability]}</strong>
      </Fragment>
    ))}
    {" first."}
  </>
);

/** The six scores, and all that raises them. */
export function AbilityStep(props: WorkedStepProps) {
  const { build, set, worked } = props;
  const { method } = build;
  // Starting a method empties assign, because it holds places in the pool and not values: place 0
  // could mean another number under the next method. Pressing the current method again goes
  // through the same reset.
  const begin = (method: ScoreMethod) => set({ method, assign: {} });
  return (
    <Step
      title="Ability scores"
      lead={
        <>
          Six numbers that say what you’re good at.
          {worked.cls && worked.cls.primary.length > 0 && <Wanted cls={worked.cls} />}
        </>
      }
      aside={
        <Segmented
          label="How to get your scores"
          options={METHODS}
          value={method}
          onChange={begin}
          onAgain={() => begin(method)}
        />
      }
    >
      {method === "roll" && <RollBox {...props} />}
      {method === "points" ? <PointsLeft points={build.points} /> : <Pool {...props} />}
      <ul className={styles.scores}>
        {ABILITIES.map((ability) => (
          <ScorePanel key={ability} ability={ability} {...props} />
        ))}
      </ul>
      <FreeBonuses {...props} />
      {worked.improvements > 0 && <Improvements {...props} />}
    </Step>
  );
}
