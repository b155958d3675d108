import type { StepProps } from "../buildState";

export const SpeciesStep = (_: StepProps) => null;
