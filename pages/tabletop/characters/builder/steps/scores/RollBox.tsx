/*
 * Rolls a set of scores and shows the totals, which are kept in the build.
 */
import { Button } from "../../../../../foundation/controls/Button";
import { roll4d6 } from "../../../../rules/abilityScores";
import { ABILITIES } from "../../../../rules/vocabulary";
import look from "../../parts/look.module.css";
import type { WorkedStepProps } from "../../workOut";

/** The dice of this computer: nothing of it goes to the table. */
export function RollBox({ build: { rolled }, set }: WorkedStepProps) {
  // One total per ability, though not yet tied to any. Old assignments must go in the same update,
  // or their places would point at the new numbers.
  const roll = () => set({ rolled: ABILITIES.map(() => roll4d6().total), assign: {} });
  // The button looks at the click count in detail: the second click of a double click has 2 and is
  // ignored, so it can't throw away the roll just made. A press by keyboard has 0 and does roll.
  return (
    <div className={look.box}>
      <p role="status" className={look.words}>
        {rolled.length > 0
          ? `You rolled ${rolled.join(", ")}.`
          : "Roll four six-sided dice six times; each keeps the best three."}{" "}
        Rolled on this computer: your game master may want to watch.
      </p>
      <Button
        small
        look={rolled.length > 0 ? "quiet" : "glow"}
        onClick={({ detail }) => detail < 2 && roll()}
      >
        {rolled.length > 0 ? "Roll again" : "Roll"}
      </Button>
    </div>
  );
}
