import type { Detail } from "./details";

/** Whether I have still to answer what newcomers are asked. */
export const needsOnboarding = ({ onboarding, me }: Pick<Detail, "onboarding" | "me">): boolean =>
  !!onboarding?.enabled &&
  onboarding.questions.length > 0 &&
  me.onboarding?.onboardedAt === null &&
  !me.owner;
