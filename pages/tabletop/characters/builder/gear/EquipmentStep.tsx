import type { StepProps } from "../buildState";

/** For a class without a table of starting gear. */
export const EquipmentStep = (_: StepProps) => null;
