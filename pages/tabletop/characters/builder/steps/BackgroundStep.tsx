import type { StepProps } from "../buildState";

export const BackgroundStep = (_: StepProps) => null;
