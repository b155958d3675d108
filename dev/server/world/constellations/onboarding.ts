// What newcomers are asked, and what their answers give them.
import type {
  OnboardingProgress,
  OnboardingSettings,
} from "../../../../bridge/records/constellations/Onboarding";
import type { Person } from "../people";
import type { World } from "../world";
import type { Constellation } from "./constellation";

export const onboardingFor = (_: World, __: Constellation): OnboardingSettings | null => null;

/** How far somebody has come with it. */
export const progressOf = (
  _: World,
  __: Constellation,
  ___: Person,
): OnboardingProgress | undefined => undefined;
