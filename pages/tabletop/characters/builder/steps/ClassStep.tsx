import type { StepProps } from "../buildState";

export const ClassStep = (_: StepProps) => null;
