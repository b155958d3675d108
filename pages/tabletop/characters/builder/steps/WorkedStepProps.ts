import type { StepProps } from "../buildState";
import type { WorkedOut } from "../workOut";

/** For a step that shows what the choices come to. */
export interface WorkedStepProps extends StepProps {
  worked: WorkedOut;
}
