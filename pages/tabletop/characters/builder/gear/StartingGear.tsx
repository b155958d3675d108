import type { ClassGear } from "../../../rules/gearTable";
import type { SrdItem } from "../../../rules/reference";
import type { ResolvedGear } from "../../../rules/startingGear";
import type { StepProps } from "../buildState";

interface Props extends StepProps {
  table: ClassGear;
  items: readonly SrdItem[];
  resolved: ResolvedGear;
  className: string;
  /** In gold pieces. */
  backgroundGold: number;
}

export const StartingGear = (_: Props) => null;
