import type { StepProps } from "../buildState";
import type { WorkedOut } from "../workOut";

interface Props extends StepProps {
  worked: WorkedOut;
}

export const AbilityStep = (_: Props) => null;
