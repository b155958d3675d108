import type { StepProps } from "../buildState";

export const SkillStep = (_: StepProps) => null;
